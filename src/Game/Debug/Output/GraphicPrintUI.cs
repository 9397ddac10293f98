using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Debug;

/// <summary>
/// Shows the lines that the core prints, in two columns with a cursor each. The core prints into one buffer while the other is
/// emptied, so it has to print its pages anew in every frame.
/// </summary>
public sealed class GraphicPrintUI : SingletonSkrib<GraphicPrintUI>
{
    const string CursorMark = "=>";
    const float CellWidth = 8;
    const float RowHeight = 16;
    const float CursorRowHeight = 17.8f;
    const float SecondColumn = 390;
    const float FontSize = 32;

    static readonly Vector2 Overhang = new(400, 360);

    [Setting] Font font = null!;

    /// <summary>Sets the letters off from the scene.</summary>
    [Setting] Material? shadow;

    Layer[]? layers;
    int refreshCounter;

    [Setting]
    public bool isEnable
    {
        get;
        set
        {
            if (field != value) Refresh();
            field = value;
        }
    } = true;

    int Buffer => refreshCounter % 2;

    /// <summary>How large the screen is beside this rectangle. It is measured on the canvas: a window of any size shows the same.</summary>
    Vector2 Scale => Owner.GetInParents<Canvas>()!.Rect.Size / Get<UiRect>()!.Size;

    public void GraphicPrintf(string str, int x, int y)
    {
        if (!isEnable) return;
        layers ??= [MakeLayer(0, x, y), MakeLayer(1, x, y)];
        if (str != CursorMark)
        {
            layers[x == 0 ? 0 : 1].Lines[Buffer] += str + "\n";
            return;
        }
        var layer = layers[x == 1 ? 0 : 1];
        layer.Cursor.Rect.AnchoredPosition = new Vector2(x * CellWidth, -y * CursorRowHeight) * Scale;
        layer.Marks[Buffer] += CursorMark;
    }

    /// <summary>Empties the buffers that are not printed into.</summary>
    public void Refresh()
    {
        foreach (var layer in layers ?? []) layer.Lines[1 - Buffer] = layer.Marks[1 - Buffer] = "";
    }

    protected override void OnFrame()
    {
        if (!isEnable || layers is null) return;
        foreach (var layer in layers) (layer.Text.Text, layer.Cursor.Text) = (layer.Lines[Buffer], layer.Marks[Buffer]);
        Refresh();
        refreshCounter++;
    }

    // The first print places both columns for good.
    Layer MakeLayer(int number, int x, int y)
    {
        var place = new Vector2(x * CellWidth, -y * RowHeight) * Scale + new Vector2(number * SecondColumn, 0);
        return new(MakeLabel($"DebugText{number}", place), MakeLabel($"DebugCursor{number}", place), ["", ""], ["", ""]);
    }

    Label MakeLabel(string name, Vector2 place)
    {
        var label = Owner.AddChild(name).Add<Label>();
        (label.Font, label.FontSize, label.Material, label.HasTags, label.TakesTouches) = (font, FontSize, shadow, false, false);
        label.Rect.Fill();
        label.Rect.SizeDelta = Overhang;
        label.Rect.AnchoredPosition = place;
        return label;
    }

    sealed record Layer(Label Text, Label Cursor, string[] Lines, string[] Marks);
}
