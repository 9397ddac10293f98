using Velmor.Engine;
using Velmor.Game.Menus;
using Velmor.Game.Text;

namespace Velmor.Game.Hud;

/// <summary>One recent find, with its picture and name.</summary>
public sealed class TemporaryArtifactItem : Component
{
    [Setting] internal Label artifactNameLabel = null!;
    [Setting] internal Image artifactImage = null!;

    public void Init(InGameMenuItem item, Sprite? picture)
    {
        artifactNameLabel.SetLiteralText(item.name);
        artifactImage.Sprite = picture;
        artifactImage.Enabled = picture is not null;
    }
}
