using System.Collections;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Ui;

namespace Velmor.Game.Title;

/// <summary>The screens that are made when they are first needed, and then kept by whoever made them.</summary>
public static class TitleScreens
{
    public const string TitleCanvas = "ui/titleui:TitleCanvas";
    public const string TransferCanvas = "ui/titleui:TransferCanvas";
    public const string ServerSelect = "ui/titleui:ServerSelect";
    public const string TermsCanvas = "ui/terms:TermsCanvas";

    /// <param name="made">Gets the screen's component; null when it can't be made, which is logged.</param>
    public static IEnumerator Make<T>(string address, Action<T?> made) where T : Component => Screens.Load(address, null, copy =>
    {
        var screen = copy?.Get<T>();
        if (copy is not null && screen is null) Current.Log.Error($"{address} has no {typeof(T).Name} on its topmost object");
        copy?.GetInChildren<Canvas>(includeInactive: true)?.Camera = Current.World.FindFirst<UICamera>()?.myCamera;
        made(screen);
    });
}
