namespace Velmor.Engine;

/// <summary>Bytes or text as they stand in a package.</summary>
public sealed class DataFile(byte[] bytes) : Asset, IPacked<DataFile>
{
    public byte[] Bytes { get; } = bytes;

    /// <summary>The bytes read as UTF-8.</summary>
    public string Text => System.Text.Encoding.UTF8.GetString(Bytes);

    public static DataFile Read(AssetReader reader) => new(reader.ReadAll<byte>());

    public void Write(AssetWriter writer) => writer.WriteAll<byte>(Bytes);
}
