using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Game.Text;

public sealed class I18nTempraNodrelHolder : I18nTempraHolder<SceneObject>;

public sealed class I18nPlatformNodrelTempraHolder : I18nPlatformTempraHolder<SceneObject>
{
    [Setting] public I18nTempraNodrelHolder android = new();
    [Setting] public I18nTempraNodrelHolder ios = new();
    [Setting] public I18nTempraNodrelHolder nx = new();
    [Setting] public I18nTempraNodrelHolder ps4 = new();

    public override I18nTempraHolder<SceneObject> GetPlatformHolder() => android;
}
