using Velmor.Engine;
using Velmor.Game.Text;

namespace Velmor.Game.Caravan;

/// <summary>An episode's button: its picture and name, or an empty frame.</summary>
public sealed class DiaryWindowEpisodeItem : Button
{
    [Setting] Image picture = null!;
    [Setting] Label episodeName = null!;

    /// <summary>Lies over the picture, and pales it while the cursor is elsewhere.</summary>
    [Setting] Image emptyImage = null!;

    /// <summary>The episode can be opened.</summary>
    public bool Active
    {
        get => picture.Enabled;
        set => picture.Enabled = value;
    }

    public void SetImage(Sprite? sprite) => picture.Sprite = sprite;

    public void SetName(string text) => episodeName.SetLiteralText(text);

    protected override void OnLateFrame() => emptyImage.Enabled = !Active || State == ControlState.Normal;
}
