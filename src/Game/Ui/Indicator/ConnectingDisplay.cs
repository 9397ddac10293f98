using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Ui;

/// <summary>The sign that the game waits for the network: a mark with a pulsing glow, in a corner or as a dialog.</summary>
public sealed class ConnectingDisplay : SingletonSkrib<ConnectingDisplay>
{
    [Setting] SceneObject headerObject = null!;
    [Setting] Image headerRaceMark = null!;
    [Setting] Image headerRaceMarkGlow = null!;
    [Setting] SceneObject dialogObject = null!;
    [Setting] Image dialogRaceMark = null!;
    [Setting] Image dialogRaceMarkGlow = null!;
    [Setting] Mark[] marks = [];

    /// <summary>Seconds in which the glow comes, or goes.</summary>
    [Setting] float animTime = 0.5f;

    SceneObject? current;
    Tween? anim;

    /// <summary>Shows the sign. One that shows already keeps its form.</summary>
    public static void Display(bool isDialog) => Instance?.Show(isDialog);

    public static void Hide() => Instance?.End();

    protected override void OnCreated()
    {
        if (CheckInstance()) End();
    }

    void Show(bool isDialog)
    {
        if (current is { Active: true }) return;
        current = isDialog ? dialogObject : headerObject;
        current.Active = true;
        Owner.Active = true;

        var raceMark = isDialog ? dialogRaceMark : headerRaceMark;
        var raceMarkGlow = isDialog ? dialogRaceMarkGlow : headerRaceMarkGlow;
        var mark = marks[Run.Current.Get<Random>().Next(marks.Length)];
        raceMark.Sprite = mark.normal;
        raceMarkGlow.Sprite = mark.glow;
        raceMarkGlow.Color = Color.White.WithAlpha(0);
        anim = raceMarkGlow.FadeTo(1, animTime).Repeat(backAndForth: true).On(TimeKind.Unscaled);
    }

    void End()
    {
        anim?.Kill();
        current?.Active = false;
        Owner.Active = false;
    }

    public sealed class Mark
    {
        [Setting] public Sprite? normal;
        [Setting] public Sprite? glow;
    }
}
