namespace Velmor.Game.Hud;

/// <summary>Lends out the names that follow people in the world.</summary>
public sealed class Text3DPoolManager
{
    // WAITS: Text3DPoolManager.Instance
    public static Text3DPoolManager? Instance => null;

    // WAITS: Text3DPoolManager.Rent
    public Text3D? Rent() => null;

    // WAITS: Text3DPoolManager.Return
    public void Return(Text3D label) { }

    // WAITS: Text3DPoolManager.CollectOmoide
    public static void CollectOmoide() { }
}
