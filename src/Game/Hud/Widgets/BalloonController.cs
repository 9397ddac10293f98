/*
 * Fills the balloon at an index with literal text or a sprite, and hides the balloons together.
 * Both SetBalloon overloads end in Open, which refills one shared countdown that OnFrame runs
 * down. The three lists are parallel, so an index must exist in each.
 */
using Velmor.Engine;
using Velmor.Game.Text;

namespace Velmor.Game.Hud;

/// <summary>A balloon for each member, with words or a picture. All go two seconds after the last one came.</summary>
public sealed class BalloonController : Component
{
    const float MAXTIME = 2;

    [Setting] internal SceneObject[] balloonList = [];
    [Setting] internal Label[] playerTextList = [];
    [Setting] internal Image[] playerIconList = [];

    float time;

    public void SetBalloon(int index, string msg)
    {
        playerTextList[index].SetLiteralText(msg);
        Open(index, hasText: true);
    }

    public void SetBalloon(int index, Sprite icon)
    {
        playerIconList[index].Sprite = icon;
        Open(index, hasText: false);
    }

    public void StartCountdownToHide() => time = MAXTIME;

    public void HideAll()
    {
        foreach (var balloon in balloonList) balloon.Active = false;
    }

    protected override void OnFrame()
    {
        time -= World.Clock.Delta;
        if (time >= 0) return;
        HideAll();
        // From 0 the next frame with a positive delta goes below again, so HideAll repeats while
        // idle.
        time = 0;
    }

    void Open(int index, bool hasText)
    {
        playerTextList[index].Owner.Active = hasText;
        playerIconList[index].Owner.Active = !hasText;
        balloonList[index].Active = true;
        StartCountdownToHide();
    }
}
