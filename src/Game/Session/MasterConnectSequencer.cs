using Velmor.Engine;

namespace Velmor.Game.Session;

/// <summary>Logs in to the master server.</summary>
// WAITS: MasterConnectSequencer
public sealed class MasterConnectSequencer : Component;
