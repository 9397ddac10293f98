using Velmor.Engine;
using Velmor.Game.Save;

namespace Velmor.Game.Text;

/// <summary>Shows the text of the chosen server region in the label of its object. The pair without a suffix is Japan's.</summary>
public sealed class GameTextChangerByServer : Component
{
    [Setting] public GameTextType type = GameTextType.None;
    [Setting] public int id;
    [Setting] public GameTextType type_US = GameTextType.None;
    [Setting] public int id_US;
    [Setting] public GameTextType type_EU = GameTextType.None;
    [Setting] public int id_EU;

    public GameTextType GetGameTextType() => type;

    public int GetId() => id;

    /// <summary>Remembers another text for Japan without showing it.</summary>
    public void SetParam(GameTextType type, int id)
    {
        this.type = type;
        this.id = id;
    }

    public void UpdateText()
    {
        TextId text = ApplicationController.Instance?.GetSelectServer() switch
        {
            RegionType.US => new(type_US, id_US),
            RegionType.EU => new(type_EU, id_EU),
            RegionType.JP => new(type, id),
            _ => new(GameTextType.None, 0),
        };
        if (text.Type != GameTextType.None) Get<Label>()?.SetGameText(text);
    }

    protected override void OnStarted() => UpdateText();
}
