using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Game.Menus;

/// <summary>Puts the HUD and the message windows below the pause menu, and back.</summary>
sealed class CoveredHud
{
    const int Drop = 100;

    static readonly string[] CanvasNames = ["MessageWindows", "HUD"];

    readonly List<(Canvas Canvas, int Order)> canvases = [];

    /// <param name="menu">The canvases stand beside it, or beside one of its parents.</param>
    internal CoveredHud(SceneObject menu)
    {
        foreach (var name in CanvasNames)
            if (FindBeside(menu, name)?.Get<Canvas>() is { } canvas) canvases.Add((canvas, canvas.SortingOrder));
    }

    static SceneObject? TouchArea => UIController.toggleHUD?.actionTouchArea.OrNull();

    internal void Cover()
    {
        Lower(Drop);
        TouchArea?.Active = false;
    }

    internal void Uncover(bool withTouchArea)
    {
        Lower(0);
        if (withTouchArea) TouchArea?.Active = true;
    }

    static SceneObject? FindBeside(SceneObject start, string name) =>
        start.Parent is { } parent ? parent.Find(name) ?? FindBeside(parent, name) : null;

    void Lower(int by)
    {
        foreach (var (canvas, order) in canvases) canvas.OrNull()?.SortingOrder = order - by;
    }
}
