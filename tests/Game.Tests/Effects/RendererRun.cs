/*
 * Sets up a world with packed assets, a main camera and the renderer, and gives derived tests the
 * means to write items as unmanaged structures. Keep copies values into blocks that live until
 * Dispose; Model, Item, Copies and Sprites build on it. Frame gathers items into one update, and
 * Draw passes it to EffectUpdate. Items refer to one effect by the number Particle and to one
 * shared Record, and Shown lists the nodes the effect has active.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;
using Velmor.Boundary;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Effects;
using Velmor.Game.Tests.Foundation;
using static Velmor.Game.Effects.EffectProxy;

namespace Velmor.Game.Tests.Effects;

/// <summary>The renderer drawing alone, with one effect whose items the tests write as the core would.</summary>
public unsafe class RendererRun : TestContent
{
    protected const int Particle = 7;

    readonly List<nint> blocks = [];

    protected RendererRun()
    {
        // Meshes carry the suffix "_mesh" after the model's name. The 44 vertices of the last one
        // are what the morph test fills from 29.
        Pack("resources", ("Effect/Textures/own", new Picture(1, 1)));
        Pack("eff_default", ("eff_default_paint", new Picture(1, 1)), ("eff_default_file", new DataFile([1, 2, 3])),
            ("eff_default_ball_mesh", new Mesh()), ("eff_default_j_ring01mesh_mesh", new Mesh()),
            ("eff_default_mt_th_mime01_mesh", new Mesh { Positions = new Vector3[44] }));
        DrawingSystem.Of(World).Shaders.Add(typeof(FrameTable).Assembly);
        // Static, so a value set by an earlier test would otherwise carry over.
        OrvelEngine.EffectType = EffectType.Velin;
        var eye = World.AddObject("Camera");
        eye.Tag = "MainCamera";
        eye.Add<Camera>().Target = new RenderTexture(64, 36);
        Controller.AddChild("ObjectHolder").Add<Game.Actors.ObjectHolder>();
        Renderer = Controller.Add<Velin>();
        // Without these offsets, depth depends on the matrices alone, and tests can compare exact
        // positions.
        Renderer.zSortOffsetToZ = Renderer.drawOrderToZ = 0;
        Frames(1);
        Record = (ProgMngSt*)Keep(new ProgMngSt { pdtno = 1, m_pdtID = 1, m_fpno = 9 });
        // Added after a first frame has run for the renderer.
        Effect = Renderer.AddEffect("test", Particle);
    }

    protected Velin Renderer { get; }

    protected VelinEffect Effect { get; }

    protected ProgMngSt* Record { get; }

    /// <summary>
    /// A new list on each access, so a kept one does not follow later draws.
    /// </summary>
    protected List<SceneObject> Shown => [.. Effect.rootNodrel!.Children.Where(node => node.Active)];

    public override void Dispose()
    {
        // The blocks are freed only after the world is taken down, so pointers into them hold
        // until then.
        base.Dispose();
        blocks.ForEach(Marshal.FreeHGlobal);
        GC.SuppressFinalize(this);
    }

    protected static Array32<byte> Name(string text)
    {
        // Starts as zeros, so a shorter text is followed by zeros; GetBytes throws if the text
        // does not fit.
        Array32<byte> name = default;
        Encoding.ASCII.GetBytes(text, name);
        return name;
    }

    protected static ModelInfo Model(DrawType type, string name = "") => new() { type = type, name = Name(name) };

    /// <summary>
    /// The scale sits on the diagonal and the place in the last column, so the place itself is not
    /// scaled.
    /// </summary>
    protected static Mtx At(float x, float y, float z, float scale = 1) =>
        new() { m00 = scale, m11 = scale, m22 = scale, m03 = x, m13 = y, m23 = z };

    protected static Material MaterialOf(SceneObject node, int part = 0) => node.Get<MeshRenderer>()!.Materials[part]!;

    protected nint Keep<T>(params T[] values) where T : unmanaged
    {
        // Noted before it is filled, so it is freed in any case. An empty list still yields a
        // pointer, which Draw() without items relies on.
        blocks.Add(Marshal.AllocHGlobal(values.Length * sizeof(T)));
        values.CopyTo(new Span<T>((void*)blocks[^1], values.Length));
        return blocks[^1];
    }

    protected EffectUpdateItem Item<T>(T model, DrawEnv env = default, ProgId program = ProgId.progDrawMdl, ushort part = 0)
        where T : unmanaged =>
        new()
        {
            // Model and environment are copied into blocks, but the record is only pointed to: a
            // later change to Record also reaches items built earlier.
            particleNo = Particle,
            pdataNo = part,
            progId = program,
            pmng = (nint)Record,
            modelInfoPtr = Keep(model),
            drawEnvPtr = Keep(env),
        };

    protected AnyModelInfo Copies(string model, params Mtx[] places) =>
        new() { header = Model(DrawType.ANYMODEL, model), count = places.Length, matrices = Keep(places) };

    /// <summary>The core's camera stands at z = 100.</summary>
    protected nint Frame(params EffectUpdateItem[] items)
    {
        var frame = new EffectUpdateParam { count = items.Length, items = Keep(items) };
        *(Mtx*)&frame.camera = At(0, 0, -100);
        return Keep(frame);
    }

    protected void Draw(params EffectUpdateItem[] items) => EffectUpdate(Frame(items));

    /// <summary>Announces a shape of one step, with the same quad as a sprite for each blend mode.</summary>
    protected ShapeInfo Sprites(string name, byte[] blendModes, params Mtx[] places)
    {
        // Five floats per corner: the position, then two whole numbers whose bits travel as
        // floats. The last packs 256 into its low half and 1024 into its high half.
        float[] corner = [1, 2, 0, BitConverter.Int32BitsToSingle(-1), BitConverter.Int32BitsToSingle(256 | 1024 << 16)];
        // 3 + 4 * 20 + 13 = 96 bytes. The four corners are alike, so the quad has no area, but its
        // values can be checked.
        byte[] list =
        [
            0x80, 4, 0, .. Enumerable.Repeat(corner, 4).SelectMany(floats => floats.SelectMany(BitConverter.GetBytes)), .. new byte[13],
        ];
        // Each blend mode adds a record of eight bytes that begins with the mode; the number of
        // records is written in one byte before them.
        byte[] shape =
        [
            0, 0, 0, 0, 1, .. new byte[11], 0, 0, (byte)blendModes.Length, .. new byte[5],
            .. blendModes.SelectMany(mode => new byte[] { mode, 0, 0, 0, 0, 0, 0, 0 }), .. new byte[8],
        ];
        // The shape is announced before the item that names it can be drawn.
        EffectSetShape(Keep(new ShapeParam
        {
            name = Name(name), displayList = Keep(list), displayListSize = (uint)list.Length, shape = Keep(shape),
            shapeSize = (uint)shape.Length,
        }));
        // The numbers are zeros, so each place shows step 0. Colours stay unset, and a test adds
        // them using "with".
        return new()
        {
            header = Model(DrawType.SHAPE, name),
            count = places.Length,
            numbers = Keep(new int[places.Length]),
            matrices = Keep(places),
        };
    }
}
