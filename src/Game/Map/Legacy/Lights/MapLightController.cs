/*
 * Gives an object of an older map its lights and lets tracks recolour them. OnCreated makes the
 * lights if the scene brought none, starts the tracks and disables those that must not run;
 * OnLateFrame then has each enabled track colour its light and move on. A track and its light
 * share an index in lightAnimation and lights, and either slot may be empty.
 */
using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Map;

/// <summary>Up to two lights of an older map whose colours follow tracks.</summary>
public sealed class MapLightController : Component
{
    public const int kLightMaxCount = 2;

    /// <summary>One for each light.</summary>
    [Setting] public LightAnimation?[] lightAnimation = [];

    [Setting] public AnimationClip? colorAnimation;

    /// <summary>Made here unless the scene has them.</summary>
    [Setting] public Light?[] lights = [];

    /// <summary>The index of the map's object that the lights belong to.</summary>
    [Setting] public int Index { get; set; } = -1;

    /// <summary>
    /// The shorter array sets the limit, so an index below it is valid in both.
    /// </summary>
    int Count => Math.Min(lightAnimation.Length, lights.Length);

    /// <summary>
    /// Does nothing once the array has slots, even empty ones, so a second call adds no second set.
    /// A slot without a track gets neither a light nor a child object.
    /// </summary>
    public void CreateLights()
    {
        if (lights.Length > 0) return;
        lights = new Light?[kLightMaxCount];
        for (var i = 0; i < Count; i++) lights[i] = lightAnimation[i]?.CreateLight(Owner.AddChild($"{Owner.Name}_{i}"));
    }

    /// <summary>
    /// The rotation goes to the controller's own transform, so it turns all lights below it, and
    /// the light's own is reset so that it adds nothing. An index past the end changes nothing,
    /// whereas an empty slot still lets the controller turn.
    /// </summary>
    public void SetColorAndRotation(int index, Color col, Quaternion rotation)
    {
        if (index >= lights.Length) return;
        Transform.LocalRotation = rotation;
        if (lights.ElementAtOrDefault(index).OrNull() is not { } light) return;
        light.Color = col;
        light.Transform.LocalRotation = Quaternion.Identity;
    }

    /// <summary>
    /// Moves the light along its parent's z axis. SetColorAndRotation resets the light's own
    /// rotation, so it has to be called before this if both are to hold.
    /// </summary>
    public void SetLightDistanceAndRotation(int index, float distance, Quaternion r) =>
        lights.ElementAtOrDefault(index).OrNull()?.Transform.SetLocal(new(0, 0, distance), r);

    protected override void OnCreated()
    {
        CreateLights();
        for (var i = 0; i < Count; i++)
        {
            if (lightAnimation[i] is not { } animation || lights[i] is not { } light) continue;
            // A track's run flag and spline work exist only after this; without it IsRun stays
            // false and Update does nothing.
            animation.keyframe.Initialize();
            var isDrivenByClip = light.Get<PlayableAnimation>() is { playAutomatically: true };
            // A clip that plays by itself would compete with the track for the light, and a track
            // without colours would have nothing to index.
            if (isDrivenByClip || animation.colors.Length == 0) animation.Enabled = false;
        }
    }

    protected override void OnLateFrame()
    {
        for (var i = 0; i < Count; i++)
            if (lightAnimation[i] is { Enabled: true } animation && lights[i].OrNull() is { } light) animation.Update(light);
    }

    /// <summary>A light, and the track that walks through its colours.</summary>
    public sealed class LightAnimation
    {
        [Setting] public Color32 defaultColor;
        [Setting] public Color32[] colors = [];
        [Setting] public MapKeyFrame keyframe = new();
        [Setting] public LightKind type;
        [Setting] public float spotAngle;
        [Setting] public float range;
        [Setting] public int cullingMask;
        [Setting] public Vector3 dir;

        [Setting] public bool Enabled { get; set; }

        /// <summary>Shows the colour of the present frame, then goes on.</summary>
        public void Update(Light light)
        {
            // Once the track has stopped, the light keeps the colour it was last given.
            if (!keyframe.IsRun()) return;
            var blends = keyframe.Get(out var from, out var to, out var rate);
            // When Get finds nothing to blend, the entry in "from" alone is the colour.
            light.Color = blends ? Blend(colors[from], colors[to], (int)(rate * byte.MaxValue)) : colors[from];
            keyframe.Calc();
        }

        internal Light CreateLight(SceneObject on)
        {
            var light = on.Add<Light>();
            light.Kind = type;
            light.SpotAngle = spotAngle;
            light.Range = range;
            light.CullingMask = cullingMask;
            return light;
        }

        /// <summary>
        /// At a rate of 0.5 the weight is 127: a channel going from 0 to 200 gives 99, and one
        /// going from 200 to 0 gives 100.
        /// </summary>
        static Color32 Blend(Color32 a, Color32 b, int weight) =>
            new(Blend(a.R, b.R, weight), Blend(a.G, b.G, weight), Blend(a.B, b.B, weight), Blend(a.A, b.A, weight));

        // The weight counts in 256ths, and the shift rounds down also below zero.
        static byte Blend(byte a, byte b, int weight) => (byte)(a + ((b - a) * weight >> 8));
    }
}
