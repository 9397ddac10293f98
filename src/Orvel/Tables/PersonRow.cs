namespace Velmor.Orvel.Tables;

/// <summary>Somebody to talk with. The number of the row is also that of the name, which floats over a memory.</summary>
sealed record PersonRow(ModelRow Model, int Face, bool IsMemory);
