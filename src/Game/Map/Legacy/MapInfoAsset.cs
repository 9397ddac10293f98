/*
 * Stores plain records without any logic: the asset has an array of nodes, and each node nests its
 * colour, geometry and animation records and an array of collision records. Strings, arrays and
 * nested records start out empty and not null, so a new node can be read without null checks.
 */
using Velmor.Engine;

namespace Velmor.Game.Map;

/// <summary>What the maker of an older map noted about its objects. The game doesn't read it.</summary>
public sealed class MapInfoAsset : DataAsset
{
    [Setting] public MapObjNodeInfo[] nodes = [];

    public sealed class MapObjNodeInfo
    {
        [Setting] public string name = "", parent = "", type = "";
        [Setting] public int id, eff_id, mesh_id, grp;
        [Setting] public bool ambient_enable, geom_enable, anim_enable, mime;
        [Setting] public ColorParam ambient = new();
        [Setting] public GeometryParam geom = new();
        [Setting] public AnimParam anim = new();
        [Setting] public CollisionParam[] collision = [];

        /// <summary>
        /// References to parts of a live scene, not settings like the fields above. They are null
        /// until code fills them, as MapManager.InitAnimator does with animPlayer.
        /// </summary>
        public SceneObject? nodrel;
        public Collider? collider;
        public PlayableAnimation? animPlayer;
        public bool colliderBackupStatus;
    }

    public sealed class ColorParam
    {
        [Setting] public int red, green, blue, alpha;
    }

    public sealed class GeometryParam
    {
        [Setting] public float zOff;
        [Setting] public int bill;
        [Setting] public bool nozw;
    }

    public sealed class AnimParam
    {
        [Setting] public string fname = "";
        [Setting] public int play, start, end, loop, id;
    }

    public sealed class CollisionParam
    {
        [Setting] public string name = "";
        [Setting] public int group;
    }
}
