using Velmor.Boundary.Core;

namespace Velmor.Orvel.Tables;

/// <summary>A thing in the field; some can be carried.</summary>
/// <param name="Height">That of a thing that can hide a member; 0 for others.</param>
/// <param name="Girth">The radius of what nobody walks through; 0 for others.</param>
sealed record ThingRow(ModelRow Model, CarryItemType CarryKind, float Height, float Girth);
