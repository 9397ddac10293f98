/*
 * Resolves the names in a controller's lists once, so that animators work with indexes, hashes and
 * direct references. The parameters are entered first, because states and ways look them up while
 * the layers are built. A way with an unknown target or parameter throws and stops the building,
 * whereas an unknown speed parameter becomes -1 and leaves the speed unmultiplied.
 */
namespace Velmor.Engine;

/// <summary>A controller's states as animators use them: names resolved, unknown ones told.</summary>
sealed class AnimatorGraph
{
    readonly Dictionary<int, int> parameters = [];

    internal AnimatorGraph(AnimatorController controller)
    {
        Parameters = [.. controller.Parameters];
        // The index is also the parameter's place in the animator's values. Of two parameters with
        // the same name, the later one is found.
        for (var i = 0; i < Parameters.Length; i++) parameters[Animator.Hash(Parameters[i].Name)] = i;
        Layers = [.. controller.Layers.Select(layer => new GraphLayer(layer, this, controller.Name))];
    }

    internal AnimatorParameter[] Parameters { get; }

    internal GraphLayer[] Layers { get; }

    /// <summary>The place of the parameter with this name's <see cref="Animator.Hash"/>; -1 when there is none.</summary>
    internal int ParameterWith(int hash) => parameters.GetValueOrDefault(hash, -1);
}

sealed class GraphLayer
{
    /// <summary>
    /// Holds each state under two hashes, so a state Run in the layer Base Layer answers to Run and
    /// to Base Layer.Run. A later entry with the same hash replaces the earlier one.
    /// </summary>
    readonly Dictionary<int, GraphState> byHash = [];

    internal GraphLayer(AnimatorLayer layer, AnimatorGraph graph, string controller)
    {
        States = [.. layer.States.Select(state => new GraphState(state, layer.Name, graph))];
        foreach (var state in States)
        {
            byHash[state.NameHash] = state;
            byHash[state.PathHash] = state;
        }
        // Needs the finished table, since a way may lead to a state further down the list or back
        // to its own.
        foreach (var state in States) state.Ways = [.. state.State.Transitions.Select(Resolve)];
        FromAnywhere = [.. layer.FromAnywhere.Select(Resolve)];

        GraphWay Resolve(AnimatorTransition way)
        {
            var target = byHash.GetValueOrDefault(Animator.Hash(way.To))
                ?? throw new InvalidOperationException($"{controller} has no state {way.To} for a transition to lead to");
            var tests = way.Conditions.Select(c => (graph.ParameterWith(Animator.Hash(c.Parameter)) is >= 0 and var at
                ? at : throw new InvalidOperationException($"{controller} has no parameter {c.Parameter} for the way to {way.To}"),
                c.Is, c.Value));
            return new(target, [.. tests], way.ExitTime, way.Duration, graph);
        }
    }

    internal GraphState[] States { get; }

    internal GraphWay[] FromAnywhere { get; }

    /// <summary>The state with this name or full path.</summary>
    internal GraphState? Find(int hash) => byHash.GetValueOrDefault(hash);
}

sealed class GraphState(AnimatorState state, string layer, AnimatorGraph graph)
{
    /// <summary>
    /// The controller's own object, not a copy, so a changed Speed takes effect at the next
    /// reading.
    /// </summary>
    internal AnimatorState State { get; } = state;

    internal int NameHash { get; } = Animator.Hash(state.Name);

    internal int PathHash { get; } = Animator.Hash($"{layer}.{state.Name}");

    /// <summary>-1 for none.</summary>
    internal int SpeedParameter { get; } = graph.ParameterWith(Animator.Hash(state.SpeedParameter));

    /// <summary>
    /// Empty until the layer has created all its states and fills it in.
    /// </summary>
    internal GraphWay[] Ways { get; set; } = [];
}
