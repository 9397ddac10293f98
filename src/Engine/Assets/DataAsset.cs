namespace Velmor.Engine;

/// <summary>
/// A table or record of content. Derived classes only list their fields with <see cref="SettingAttribute"/>: templates fill
/// them, and packages carry them.
/// </summary>
public abstract class DataAsset : Asset
{
    internal static DataAsset Read(Type type, AssetReader reader)
    {
        var asset = (DataAsset)Activator.CreateInstance(type)!;
        new SettingsReader(reader, references: r => r.ReadReference<Asset>()).Read(asset);
        return asset;
    }

    internal void Write(AssetWriter writer) => new SettingsWriter(writer, references: (w, target) =>
    {
        if (target is not (null or Asset)) throw new InvalidOperationException($"{Name} can refer to assets only, not to {target}");
        w.WriteReference(target as Asset);
    }).Write(this);
}
