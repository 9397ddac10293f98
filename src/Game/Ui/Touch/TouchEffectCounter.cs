using Velmor.Game.Foundation;

namespace Velmor.Game.Ui;

/// <summary>Stands on every touch effect, so that the living ones can be counted.</summary>
public sealed class TouchEffectCounter : ObjectCounter<TouchEffectCounter>;
