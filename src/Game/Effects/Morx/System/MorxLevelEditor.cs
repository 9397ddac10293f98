using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>Marks the object below which the effects of a map are laid out.</summary>
public sealed class MorxLevelEditor : Component;
