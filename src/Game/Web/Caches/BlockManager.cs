namespace Velmor.Game.Web;

/// <summary>The players whom the user has blocked.</summary>
public sealed class BlockManager
{
    public void ClearAll()
    {
        // WAITS: BlockManager.ClearAll
    }
}
