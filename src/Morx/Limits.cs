namespace Velmor.Morx;

/// <summary>What the client allows the runtime.</summary>
/// <param name="LoadsPerStep">This many files are read in one step.</param>
/// <param name="Files">The most files held at once.</param>
/// <param name="Instances">The most instances.</param>
/// <param name="VertexBytes">The room for what is drawn with one call.</param>
/// <param name="CullingRadius">The size taken for effects that are not culled by their own; null to draw those always.</param>
/// <param name="ClipDistance">Effects farther from the main camera are not drawn; null to draw all.</param>
sealed record Limits(uint LoadsPerStep, uint Files, uint Instances, uint VertexBytes, float? CullingRadius, float? ClipDistance);
