using Velmor.Engine;

namespace Velmor.Game.Text;

/// <summary>Shows a table's text in the label of its object, and remembers it for another language.</summary>
public sealed class GameTextChanger : Component
{
    [Setting] GameTextType type = GameTextType.None;
    [Setting] int id;
    object?[] values = [];

    public GameTextType GetGameTextType() => type;

    public int GetId() => id;

    /// <summary>Remembers another text without showing it.</summary>
    public void SetParam(GameTextType type, int id, params ReadOnlySpan<object?> args)
    {
        this.type = type;
        this.id = id;
        values = args.ToArray();
    }

    public void UpdateText()
    {
        if (type != GameTextType.None) Get<Label>()?.SetGameText(type, id, values);
    }

    protected override void OnStarted() => UpdateText();
}
