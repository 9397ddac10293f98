/*
 * Flattens the object tree of one canvas into a list of items, lets each item write its stretch of
 * the shared vertex list, and has the batcher order the indices that draw them. Draw collects
 * first, which does nothing while the hierarchy and look versions stand still, then refreshes
 * clips and items, and makes new batches only when a change was reported. Reading Graphics may
 * collect too, so the changed flag keeps its reports until the next Draw clears it.
 */
namespace Velmor.Engine;

/// <summary>
/// The graphics of one canvas in the order in which they are drawn, and their triangles. Both are made anew only where
/// something has changed.
/// </summary>
sealed class CanvasContent(Canvas canvas)
{
    /// <summary>
    /// Entries are reused by position and never removed; after a collection those from itemCount on
    /// are spare.
    /// </summary>
    readonly List<CanvasItem> items = [];
    readonly List<Graphic> graphics = [];
    readonly List<RectMask> clips = [];
    readonly List<IDrawn> listeners = [];
    readonly CanvasBatcher batcher = new();
    int itemCount;
    bool changed;
    int hierarchySeen = -1;
    int lookSeen = -1;

    internal IReadOnlyList<Graphic> Graphics
    {
        get
        {
            Collect();
            return graphics;
        }
    }

    /// <summary>Brings the triangles up to date.</summary>
    internal void Draw(CanvasGeometry to)
    {
        Collect();
        foreach (var clip in clips) changed |= clip.Refresh(canvas);
        var at = 0;
        for (var i = 0; i < itemCount; i++)
        {
            // Write sets Count, so it must run first. Counts of 4, 6 and 4 give starts 0, 4 and
            // 10; if the first grows to 8, the others see a new start and write themselves again
            // at 8 and 14.
            changed |= items[i].Write(to.Vertices, at, canvas);
            at += items[i].Count;
        }
        if (!changed) return;
        changed = false;
        AddBatches();
        batcher.Write(to);
        to.Changed();
    }

    /// <summary>Takes the memory ahead that it needs once so many graphics are shown.</summary>
    internal void Reserve(int count)
    {
        graphics.EnsureCapacity(count);
        while (items.Count < count) items.Add(new CanvasItem());
        batcher.Reserve(count);
    }

    /// <summary>Tells those who want to know that this frame shows them.</summary>
    internal void ReportDrawn()
    {
        for (var i = 0; i < listeners.Count; i++)
            if (listeners[i] is Component { IsRunning: true } drawn) Lifecycle.Guard(drawn, static c => ((IDrawn)c).OnDrawn());
    }

    void AddBatches()
    {
        batcher.Clear();
        for (var i = 0; i < itemCount; i++)
        {
            var (item, start) = (items[i], items[i].Start);
            // An item left out as transparent has no vertices in the list although its shape still
            // has parts, so these must not be batched.
            if (item.Count == 0) continue;
            var (state, shape) = (item.State, item.State.Graphic.GetShape());
            for (var part = 0; part < shape.PartCount; part++)
            {
                var count = shape[part].Vertices.Count;
                if (count == 0) continue;
                var look = new CanvasBatch(
                    start, count, shape[part].Texture, shape[part].Material, state.Clip?.Visible, state.Role, state.MaskDepth);
                // The parts come in the order in which the item copied them, which keeps start
                // right. Overlaps are judged by the box of the whole item.
                batcher.Add(look, item.Min, item.Max);
                start += count;
            }
        }
    }

    /// <summary>Looks up who is drawn, and how.</summary>
    void Collect()
    {
        var look = canvas.World.Get<UserInterface>().LookVersion;
        if (hierarchySeen == canvas.World.HierarchyVersion && lookSeen == look) return;
        hierarchySeen = canvas.World.HierarchyVersion;
        lookSeen = look;
        var before = itemCount;
        itemCount = 0;
        graphics.Clear();
        clips.Clear();
        listeners.Clear();
        Collect(canvas.Owner, alpha: AlphaAbove(), maskDepth: 0, clip: null);
        // What is gone must not be held on to.
        for (var i = itemCount; i < before; i++) changed |= items[i].Become(default);
    }

    void Collect(SceneObject o, float alpha, int maskDepth, RectMask? clip)
    {
        if (!o.IsActive) return;
        // Another canvas that runs and is no layer is drawn as part of this one; otherwise its
        // whole branch is left out.
        if (o.Get<Canvas>() is { } other && !ReferenceEquals(other, canvas) && (other.IsLayer || !other.IsRunning)) return;
        if (o.Get<CanvasGroup>() is { IsRunning: true } group) alpha = group.IgnoresParentGroups ? group.Alpha : alpha * group.Alpha;

        var mask = o.Get<Mask>() is { IsRunning: true } found ? found : null;
        Graphic? masking = null;
        var components = o.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is IDrawn listener) listeners.Add(listener);
            if (components[i] is not Graphic { IsRunning: true } graphic) continue;
            graphics.Add(graphic);
            // Only the object's first running graphic masks. Its Open and Close items take alpha
            // 1, so that groups do not fade the mask itself.
            var masks = mask is not null && masking is null;
            if (!masks || mask!.ShowsGraphic) Add(new CanvasState(graphic, CanvasMask.None, maskDepth, alpha, clip));
            if (!masks) continue;
            masking = graphic;
            Add(new CanvasState(graphic, CanvasMask.Open, maskDepth, 1f, clip));
        }
        // This comes after the object's own graphics, which therefore keep the outer clip, while
        // the children get the new one.
        if (o.Get<RectMask>() is { IsRunning: true } rectMask)
        {
            rectMask.Outer = clip;
            clips.Add(clip = rectMask);
        }

        var children = o.Children;
        // With a mask at depth 0, the children stand at depth 1 and the closing item is back at 0.
        // A mask without a running graphic adds no depth.
        for (var i = 0; i < children.Count; i++) Collect(children[i], alpha, masking is null ? maskDepth : maskDepth + 1, clip);
        if (masking is not null) Add(new CanvasState(masking, CanvasMask.Close, maskDepth, 1f, clip));
    }

    void Add(in CanvasState state)
    {
        if (itemCount == items.Count) items.Add(new CanvasItem());
        changed |= items[itemCount++].Become(state);
    }

    /// <summary>Groups above the canvas fade it too.</summary>
    float AlphaAbove()
    {
        var alpha = 1f;
        for (var o = canvas.Owner.Parent; o is not null; o = o.Parent)
        {
            if (o.Get<CanvasGroup>() is not { IsRunning: true } group) continue;
            alpha *= group.Alpha;
            // The group's own alpha still counts: 0.5 below an ignoring 0.8 gives 0.4, whatever
            // stands higher.
            if (group.IgnoresParentGroups) break;
        }
        return alpha;
    }
}
