using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using Velmor.Orvel.Memory;
using Velmor.Orvel.Stages;

namespace Velmor.Orvel.World;

/// <summary>The camera. It follows the player's member from behind, unless a scene holds it.</summary>
sealed unsafe class Camera(Core core)
{
    const float Back = 78, Up = 58, LookUp = 9, Easing = 0.15f, GlanceReach = 30;
    const float FieldOfView = 45, Near = 2, Far = 6000;

    // It draws back from who talks, so that they stand above the words.
    const float TalkRoom = 28, TalkEasing = 0.1f;

    readonly Framing framing = new(core);

    Vector3 eye, target;
    Vector3 sceneEye, sceneTarget;
    int sceneFrames;
    int filmLength, filmFrame;
    bool held;
    float room;

    /// <summary>The heading in which it looks.</summary>
    public float View { get; private set; }

    /// <summary>A scene or a game says where it looks.</summary>
    public bool IsHeld => held;

    bool IsTalking => !core.Stage.IsFree && !core.Stage.IsWorldMap && core.Talk.IsOpen(Talk.Speech);

    float Slope => Framing.SlopeOf(Up * Rise, Back);

    float Length => Flat.Length(new Vector3(Back, 0, Up * Rise)) * Scale;

    /// <summary>From the world to the camera.</summary>
    public Matrix4x4 Matrix => Matrix4x4.CreateLookAt(eye, eye == target ? eye + Vector3.UnitZ : target, Vector3.UnitY);

    /// <summary>The size of what is looked at: the caravan on the world map is seen from farther away.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>How many times higher than usual the eye stands.</summary>
    public float Rise { get; set; } = 1;

    public void Begin(float view, Vector3 over)
    {
        View = view;
        held = false;
        filmLength = 0;
        room = 0;
        framing.Begin(Slope);
        (eye, target) = Behind(over);
        core.Client.Call(FuncVF.SetCameraFov, FieldOfView);
        core.Client.Call(FuncVFF.SetMainCameraNearFarClip, Near, Far);
        MakeWay();
    }

    public void Follow()
    {
        held = false;
        filmLength = 0;
        core.Client.Call(FuncVF.SetCameraFov, FieldOfView);
        MakeWay();
    }

    public bool FilmIsOver => filmFrame >= filmLength;

    /// <summary>Plays a film that was made with the map; one that is missing is over at once.</summary>
    public void Play(ReadOnlySpan<byte> film)
    {
        var length = 0;
        fixed (byte* name = film)
        {
            var load = new LoadCamParam
            {
                filename = (nint)name, filenameLength = film.Length, countAddr = (nint)(&length), dataAddr = (nint)core.Blocks.Film,
                capacity = Blocks.FilmLength,
            };
            core.Client.Call(FuncVP.LoadCam, ref load);
        }
        filmLength = Math.Clamp(length, 0, Blocks.FilmLength);
        filmFrame = 0;
        held = true;
        MakeWay();
    }

    /// <summary>Moves to a place of a scene within some frames.</summary>
    public void Hold(Vector3 from, Vector3 to, int frames)
    {
        (sceneEye, sceneTarget) = (from, to);
        sceneFrames = frames;
        // A cut is made at once, so that a glide in the same frame begins there.
        if (frames <= 1) (eye, target) = (from, to);
        filmLength = 0;
        held = true;
        MakeWay();
    }

    public void Step(Vector3 over)
    {
        if (held && !FilmIsOver)
        {
            var key = core.Blocks.Film[filmFrame++];
            eye = key.pos;
            target = key.posRef;
            sceneFrames = 0;
            core.Client.Call(FuncVF.SetCameraFov, key.angle);
        }
        else if (held && sceneFrames > 0)
        {
            eye += (sceneEye - eye) / sceneFrames;
            target += (sceneTarget - target) / sceneFrames;
            sceneFrames--;
        }
        else if (!held)
        {
            framing.Step(over, View, Slope, Length, follows: !IsTalking);
            room += ((IsTalking ? TalkRoom : 0) - room) * TalkEasing;
            (var from, var to) = Behind(over + framing.Middle - Flat.Step(View, room) + core.Pad.Glance(View) * GlanceReach * Scale);
            eye += (from - eye) * Easing;
            target += (to - target) * Easing;
        }
        Tell();
    }

    /// <summary>Whether a thing keeps the player from seeing a member.</summary>
    public bool IsHidden(Vector3 member, Vector3 thing, float height) =>
        !held && Framing.SlopeOver(member, thing, View, height / 2, height, Length) > framing.Slope;

    void MakeWay() => core.Scenery.FadeBefore(Flat.Length(new Vector3(Back, 0, Up - LookUp)) * Scale, !held && !core.Stage.IsWorldMap);

    (Vector3 Eye, Vector3 Target) Behind(Vector3 over)
    {
        var distance = Length * framing.Distance;
        var eye = over - Flat.Step(View, distance * Flat.Cosine(framing.Slope)) + new Vector3(0, distance * Flat.Sine(framing.Slope), 0);
        return (eye, over + new Vector3(0, LookUp * Scale, 0));
    }

    void Tell()
    {
        var camera = new CameraParam { pos = eye, posRef = target, iMode = held ? 0 : 1 };
        if (core.Stage.IsWorldMap)
        {
            // There the client takes the eye as it comes, but mirrors the way it looks.
            var turn = new WorldmapCameraParam { quat = Quaternion.Identity, addParam = new Vector3(0, 0, 1) };
            core.Client.Call(FuncVP.SetWorldmapCameraParam, ref turn);
            camera.pos.X = -eye.X;
            camera.posRef = camera.pos + (target - eye);
        }
        core.Client.Call(FuncVP.SetCameraParam, ref camera);
    }
}
