using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Ui;

/// <summary>Two templates, chosen by the device's language whatever the text language is.</summary>
public class I18nTempraHolder<T> where T : class
{
    [Setting] public T? ja;
    [Setting] public T? en;

    public T? GetTempra() => Current.World.Get<Device>().Language == "ja" ? ja : en;
}

/// <summary>Templates, chosen by platform and then by the device's language.</summary>
public abstract class I18nPlatformTempraHolder<T> where T : class
{
    public abstract I18nTempraHolder<T> GetPlatformHolder();

    public T? GetTempra() => GetPlatformHolder().GetTempra();
}
