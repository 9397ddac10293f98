using Velmor.Engine;

namespace Velmor.Game.Hud;

/// <summary>The minimap of one map.</summary>
// WAITS: MinimapAsset
public sealed class MinimapAsset : DataAsset;
