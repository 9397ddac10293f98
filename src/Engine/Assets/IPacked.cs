namespace Velmor.Engine;

/// <summary>
/// Says how a kind of asset is written into a content package and read again. A class that derives from <see cref="Asset"/>
/// and implements this for itself can be packed; nothing else has to know it. Its name is packed too.
/// </summary>
public interface IPacked<TSelf> where TSelf : Asset, IPacked<TSelf>
{
    /// <summary>Reads what <see cref="Write"/> wrote, in the same order. Runs on any thread, so it must not touch a world.</summary>
    static abstract TSelf Read(AssetReader reader);

    void Write(AssetWriter writer);
}
