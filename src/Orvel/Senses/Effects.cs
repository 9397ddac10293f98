/*
 * Plays effects in a fixed set of places, where one index names both the slot kept here and the
 * record shared with the client. Start takes a free slot, fills its record and announces it; the
 * token it returns is checked by serial before anything acts on it. Step ages each playing effect,
 * ends those whose time or body is gone, gathers the items of the rest and hands them to the
 * client in one update. End clears the slot and lets it rest before Start may take it again.
 */
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using Velmor.Orvel.Memory;
using Velmor.Orvel.World;

namespace Velmor.Orvel.Senses;

/// <summary>
/// The effects that play. The client follows each through its record and looks at that even after the end, so a record rests
/// before it serves again.
/// </summary>
sealed unsafe class Effects(Core core)
{
    const int Lasting = int.MaxValue, RestFrames = 30;
    const sbyte ToBody = 3, InWorld = 0;

    readonly ProgMngSt* records = core.Blocks.Effects;
    readonly Slot[] slots = new Slot[Blocks.EffectCount];
    readonly EffectItems items = new(core.Blocks);
    /// <summary>
    /// Raised before each use, so the first effect gets 1 and a slot's 0 can mean that nothing
    /// plays there.
    /// </summary>
    int serial;

    public EffectSwitches Switches { get; } = new(core.Client);

    public EffectFiles Files { get; } = new(core.Client);

    /// <summary>Footsteps are left out.</summary>
    public bool Sparing { get; set; }

    public EffectToken Start(CoreEffect effect, Vector3 position, float heading = 0) => Start(effect, position, heading, null);

    /// <summary>Starts an effect that goes with a body, and ends with it at the latest.</summary>
    public EffectToken Start(CoreEffect effect, WorldObject body, float scale = 1) => Start(effect, Vector3.Zero, 0, body, scale);

    /// <summary>Shows a blow on the ground before a striker, until it is stopped.</summary>
    public EffectToken Warn(Fighter striker, Threat threat)
    {
        var token = Start(CoreEffect.Warning, striker);
        // The threat is set after Start, which writes the slot anew. A refused start gives the
        // default token, and this test keeps its index 0 from touching another effect's slot.
        if (Plays(token)) slots[token.Slot].Threat = threat;
        return token;
    }

    /// <summary>What a foot raises; the client names it by the kind of ground.</summary>
    public void Tread(int kind, Vector3 position, float heading)
    {
        if (!Sparing) Start(kind == (int)CoreEffect.Splash ? CoreEffect.Splash : CoreEffect.Dust, position, heading);
    }

    public void Move(EffectToken token, Vector3 position)
    {
        if (Plays(token)) records[token.Slot].parLoc = position;
    }

    /// <summary>Starts an effect at a multiple of its own size.</summary>
    public EffectToken StartSized(CoreEffect effect, Vector3 position, float heading, float scale) =>
        Start(effect, position, heading, null, scale);

    public void Stop(ref EffectToken token)
    {
        if (Plays(token)) End(token.Slot);
        // The caller's token is emptied even when its effect had already ended, so stopping twice
        // does nothing.
        token = default;
    }

    public void Step(in Matrix4x4 camera, bool standsStill)
    {
        // Empties the item list and sets the camera, so it must come before any Draw of this
        // frame.
        items.Begin(camera);
        for (var index = 0; index < slots.Length; index++)
        {
            ref var slot = ref slots[index];
            // Counted before the test for a playing effect, since a resting slot has serial 0, and
            // also while the world stands still.
            if (slot.Rest > 0) slot.Rest--;
            if (slot.Serial == 0) continue;
            if (!standsStill) records[index].time++;
            // An effect of 12 frames ends on the step that brings its time to 12, without being
            // drawn then. Where the items have no room, an effect is skipped for this frame but
            // goes on ageing.
            if (records[index].time >= slot.Frames || slot.Body is { IsPresent: false }) End(index);
            else if (items.HasRoom) Draw(slot, index);
        }

        // The client counts its own frames by this call, so it comes without items too.
        var update = items.Frame;
        core.Client.Call(FuncVP.EffectUpdate, ref update);
    }

    public void Clear()
    {
        for (var index = 0; index < slots.Length; index++)
        {
            if (slots[index].Serial != 0) End(index);
        }
    }

    static int FramesOf(CoreEffect effect) => effect switch
    {
        CoreEffect.Gleam or CoreEffect.SafeSphere or CoreEffect.StopRing or CoreEffect.Warning or CoreEffect.Water => Lasting,
        >= CoreEffect.Poisoned and <= CoreEffect.Hastened => Lasting,
        >= CoreEffect.FireRing and <= CoreEffect.FocusRing => Lasting,
        >= CoreEffect.Danger and <= CoreEffect.HushShot => Lasting,
        CoreEffect.Dust or CoreEffect.Splash or CoreEffect.RingEnds => 15,
        >= CoreEffect.Hit and <= CoreEffect.Swing => 12,
        >= CoreEffect.Fire and <= CoreEffect.Focus => 40,
        _ => 60,
    };

    /// <summary>The client takes half a turn off, and its x runs the other way.</summary>
    static Vector3 AnglesOf(float heading) => new(0, 180 - heading * 180 / Flat.HalfTurn, 0);

    /// <summary>
    /// The default token and an empty slot both have serial 0, so the first test is needed. A token
    /// from an earlier use of the slot fails the second.
    /// </summary>
    bool Plays(EffectToken token) => token.Serial != 0 && slots[token.Slot].Serial == token.Serial;

    EffectToken Start(CoreEffect effect, Vector3 position, float heading, WorldObject? body, float scale = 1)
    {
        var index = 0;
        while (index < slots.Length && slots[index] is not { Serial: 0, Rest: 0 }) index++;
        var (file, number) = EffectData.Split(effect);
        // With every slot playing or resting, or the effect switched off, nothing is started and
        // the caller gets the token for none.
        if (index == slots.Length || !Switches.Allow(file, number)) return default;
        slots[index] = new Slot { Effect = effect, Serial = ++serial, Frames = FramesOf(effect), Body = body };
        var lasts = FramesOf(effect) == Lasting;
        ref var record = ref records[index];
        // A lasting effect is written with no total and the loop flag set; the others carry the
        // same count of frames by which Step ends them.
        record = new ProgMngSt
        {
            pdtno = file, m_pdtID = (short)file, m_fpno = (short)number, m_slot = serial, vlen = -1,
            totalFrame = lasts ? 0 : FramesOf(effect), partLoopf = (byte)(lasts ? 1 : 0),
            parLoc = position, parAng = AnglesOf(heading), parScl = Vector3.One, parCol = Vector4.One,
            itemScl = new(scale), m_show = 1, m_BindShow = 1, isDraw = 1, bind_mode = InWorld, bind_mapobj_id = -1,
        };
        EffectData.NameOf(file).CopyTo(record.pdt_name);
        if (body != null) Bind(ref record, body);
        var add = new EffectAddParam { particleNo = index, manager = (nint)(records + index) };
        EffectData.NameOf(file).CopyTo(add.name);
        core.Client.Call(FuncVP.EffectAdd, ref add);
        return new EffectToken(index, serial);
    }

    static void Bind(ref ProgMngSt record, WorldObject body)
    {
        record.bind_mode = ToBody;
        record.m_hGObject = body.Handle;
        record.m_pHGObject = (nint)body.Shared;
        "root"u8.CopyTo(record.bind_chrbone_name);
    }

    void Draw(in Slot slot, int index)
    {
        // A warning started without Warn has a default threat, whose wind-up of 0 draws no look
        // here.
        if (slot is { Effect: CoreEffect.Warning, Body: Fighter striker, Threat.WindUp: > 0 })
            WarningLook.Add(items, index, striker, slot.Threat, core.World.Ground);
        // At time 3 of 15 the age is 0.2; for a lasting effect it stays close to 0.
        var age = records[index].time / (float)slot.Frames;
        // An effect with a body was started at the zero position, so the body's present place is
        // used instead of the record's.
        EffectLooks.Add(items, slot.Effect, index, slot.Body?.Position ?? records[index].parLoc, age);
    }

    void End(int index)
    {
        // The new slot has serial 0 and no body, so tokens for the ended effect fail from here on,
        // and Start passes the slot over until Step has counted the rest down.
        slots[index] = new Slot { Rest = RestFrames };
        records[index].partLoopEndf = records[index].partDeadf = records[index].selfDeadf = 1;
        core.Client.Call(FuncVI.EffectDelete, index);
    }

    struct Slot
    {
        public CoreEffect Effect;
        public int Serial, Frames, Rest;
        public WorldObject? Body;
        public Threat Threat;
    }
}
