namespace Velmor.Game.CoreBridge;

// What the changes of script and map will keep.
partial class OrvelEngine
{
    // WAITS: OrvelEngine.isInitialized
    internal bool isInitialized { get; set; }

    // WAITS: OrvelEngine.stageNo
    int stageNo { get; } = -1;

    // WAITS: OrvelEngine.zoneNo
    int zoneNo { get; }

    // WAITS: OrvelEngine.DeleteSystemData
    public void DeleteSystemData() { }
}
