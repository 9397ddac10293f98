using System.Numerics;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;

namespace Velmor.ContentBuilder.Places;

/// <summary>Something that stands in a place. Derive from it in the content folder, and the layouts know it by its name.</summary>
public abstract class Prop
{
    [Setting] public Vector2 At { get; set; }

    /// <summary>Degrees: 0 looks down in the layout, 90 to the right.</summary>
    [Setting] public float Facing { get; set; }

    [Setting] public float Size { get; set; } = 1;

    /// <summary>How far it stands above the ground.</summary>
    [Setting] public float Up { get; set; }

    /// <summary>
    /// Its own object in the scene, by which the game can find it; props of one name share it. Without a name it becomes one with
    /// its neighbours, and the three settings below don't count.
    /// </summary>
    [Setting] public string Name { get; set; } = "";

    /// <summary>The number by which scripts show, hide and play it; -1 for none.</summary>
    [Setting] public int Id { get; set; } = -1;

    /// <summary>The number by which the core binds effects to it; -1 for none.</summary>
    [Setting] public int Effect { get; set; } = -1;

    /// <summary>Degrees a frame by which it keeps turning.</summary>
    [Setting] public Vector3 Spin { get; set; }

    /// <summary>The collision group of its walls: a door has one of its own, so that it can be opened.</summary>
    [Setting] public int Group { get; set; }

    /// <summary>The number that the game gets when the player touches it on the world map; -1 for none.</summary>
    [Setting] public int Touch { get; set; } = -1;

    /// <summary>How far it lights the dark around itself; 0 for not at all.</summary>
    [Setting] public float Shines { get; set; }

    [Setting] public Color Light { get; set; } = new(0.55f, 0.39f, 0.21f);

    /// <summary>Where its light comes from.</summary>
    public virtual Vector3 Flame => new(0, 10, 0);

    /// <summary>How much of the ground it darkens around itself; 0 for what doesn't touch it.</summary>
    public virtual float Shade => 6;

    /// <summary>Lays its clay and boards; it stands on the origin and looks along z.</summary>
    public abstract void Shape(Figure figure);

    /// <summary>What stops people, if anything: walls around its foot.</summary>
    public virtual Shell? Wall => null;

    /// <summary>How it moves, walls and all, when a script plays it.</summary>
    public virtual AnimationClip? Motion => null;

    /// <summary>Chance that is the same in each build, for things that shall not all look alike.</summary>
    protected Random Dice => new((int)(At.X * 7919 + At.Y * 104729));
}
