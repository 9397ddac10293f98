using Velmor.Boundary.Core;

namespace Velmor.Orvel.Tables;

/// <summary>A thing in the field; some can be carried.</summary>
sealed record ThingRow(ModelRow Model, CarryItemType CarryKind);
