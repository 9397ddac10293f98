namespace Velmor.Content;

/// <summary>The layers by which the game's cameras and queries pick out models.</summary>
static class Layers
{
    public const int People = 15;
    public const int PlayerCrystals = 16;
}
