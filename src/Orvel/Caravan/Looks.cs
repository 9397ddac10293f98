namespace Velmor.Orvel.Caravan;

/// <summary>What is chosen for a new member beside its name.</summary>
readonly record struct Looks(int Sex, int Tribe, int Look, int Trade, int Voice);
