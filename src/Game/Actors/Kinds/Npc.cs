namespace Velmor.Game.Actors;

/// <summary>Somebody whom no player leads.</summary>
public sealed class Npc : Actor;
