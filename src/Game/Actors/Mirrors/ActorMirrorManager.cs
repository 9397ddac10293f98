/*
 * Decides in each frame which mirrors reflect, and in which area. Mirrors and areas enter the
 * lists when they are created and leave when they are destroyed. OnFrame hands each mirror its
 * area and sets Enabled, which makes the mirror build or drop its copy.
 */
using Velmor.Game.Foundation;

namespace Velmor.Game.Actors;

/// <summary>Gives each model's mirror the first area that contains it, and switches the others off.</summary>
public sealed class ActorMirrorManager : SingletonSkrib<ActorMirrorManager>
{
    readonly List<ActorMirror> actorMirrorList = new(128);
    readonly List<ActorMirrorArea> actorMirrorAreaList = [];

    public void RegisterActorMirror(ActorMirror mirror) => actorMirrorList.Add(mirror);

    public void UnregisterActorMirror(ActorMirror mirror) => actorMirrorList.RemoveSame(mirror);

    public void RegisterActorMirrorArea(ActorMirrorArea area) => actorMirrorAreaList.Add(area);

    public void UnregisterActorMirrorArea(ActorMirrorArea area) => actorMirrorAreaList.RemoveSame(area);

    public void ActorMirrorAreaDeleteAll()
    {
        // Runs backwards, so that an area leaving the list as it is destroyed shifts no index
        // still to come.
        for (var i = actorMirrorAreaList.Count - 1; i >= 0; i--) actorMirrorAreaList[i].Owner.Destroy();
    }

    protected override void OnFrame()
    {
        for (var i = 0; i < actorMirrorList.Count; i++)
        {
            var mirror = actorMirrorList[i];
            // Must be set before Enabled, because enabling runs the mirror's Setup, which builds
            // nothing without an area.
            mirror.targetActorMirrorArea = AreaOf(mirror);
            mirror.Enabled = mirror.targetActorMirrorArea is not null;
        }
    }

    ActorMirrorArea? AreaOf(ActorMirror mirror)
    {
        foreach (var area in actorMirrorAreaList)
            if (area.Contains(mirror)) return area;
        return null;
    }
}
