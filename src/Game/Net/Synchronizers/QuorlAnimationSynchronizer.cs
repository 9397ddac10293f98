using Velmor.Engine;
using static Velmor.Game.Net.QuorlReplicatorIndexCache;

namespace Velmor.Game.Net;

/// <summary>Shares the parameters of an animator, and the state that each of its layers enters.</summary>
public sealed class QuorlAnimationSynchronizer : QuorlBehaviour
{
    [Setting] public Animator? Animator;

    [Setting] public bool SynchronizeStates = true;

    /// <summary>Which parameters are shared, in their order. Unless there is a flag for each, all are.</summary>
    [Setting] public bool[] ParameterSynchronizationFlags = [];

    AnimatorController? listed;
    Parameter[] parameters = [];
    Layer[] layers = [];

    public override void OnQuorlSerialize(QuorlSerializationProperties properties)
    {
        if (ListedAnimator() is not { } animator) return;
        for (var i = 0; i < parameters.Length; i++)
            if (ParameterSynchronizationFlags[i]) parameters[i].Write(animator, properties);
        if (!SynchronizeStates) return;
        foreach (var layer in layers) layer.Write(animator, properties);
    }

    public override void OnQuorlDeserialize(QuorlSerializationProperties properties)
    {
        if (ListedAnimator() is not { } animator) return;
        for (var i = 0; i < parameters.Length; i++)
            if (ParameterSynchronizationFlags[i]) parameters[i].Read(animator, properties);
        if (!SynchronizeStates) return;
        foreach (var layer in layers)
            if (!layer.Read(animator, properties)) return;
    }

    protected override void OnStarted() => ListedAnimator();

    /// <summary>The animator, with the keys of its present controller worked out.</summary>
    Animator? ListedAnimator()
    {
        if (Animator.OrNull() is not { } animator) return null;
        if (ReferenceEquals(listed, animator.Controller) && layers.Length == animator.LayerCount) return animator;
        listed = animator.Controller;
        parameters = [.. animator.Parameters.Select(parameter => new Parameter(parameter))];
        layers = [.. Enumerable.Range(0, animator.LayerCount).Select(index => new Layer(index))];
        if (ParameterSynchronizationFlags.Length != parameters.Length) ParameterSynchronizationFlags = [.. parameters.Select(_ => true)];
        return animator;
    }

    sealed class Parameter(AnimatorParameter parameter)
    {
        readonly int key = GetDefaultIndexForProperty("_ap" + parameter.Name);
        readonly int id = Animator.Hash(parameter.Name);

        internal void Write(Animator animator, QuorlSerializationProperties properties)
        {
            if (parameter.Kind == AnimatorParameterKind.Float) properties.Set(key, animator.GetFloat(id));
            else if (parameter.Kind == AnimatorParameterKind.Integer) properties.Set(key, (int)animator.GetFloat(id));
            else properties.Set(key, animator.GetBool(id));
        }

        internal void Read(Animator animator, QuorlSerializationProperties properties)
        {
            switch (parameter.Kind)
            {
                case AnimatorParameterKind.Float when properties.Get(key, out float number):
                    animator.SetFloat(id, number);
                    break;
                case AnimatorParameterKind.Integer when properties.Get(key, out int whole):
                    animator.SetFloat(id, whole);
                    break;
                case AnimatorParameterKind.Bool or AnimatorParameterKind.Trigger when properties.Get(key, out bool isOn):
                    animator.SetBool(id, isOn);
                    break;
            }
        }
    }

    sealed class Layer(int index)
    {
        readonly int stateKey = GetDefaultIndexForProperty($"_al{index}_stateHash");
        readonly int timeKey = GetDefaultIndexForProperty($"_al{index}_normalizedTime");
        int sentState;
        float receivedTime;

        /// <summary>The first look at a layer sends zeros: a copy starts in the same state by itself.</summary>
        internal void Write(Animator animator, QuorlSerializationProperties properties)
        {
            var state = animator.CurrentState(index);
            if (state.PathHash == sentState) return;
            properties.Set(stateKey, sentState == 0 ? 0 : state.PathHash);
            properties.Set(timeKey, sentState == 0 ? 0 : state.NormalizedTime);
            sentState = state.PathHash;
        }

        /// <summary>False when the layer has no news. A time that equals the former one is not sent again, so it is kept.</summary>
        internal bool Read(Animator animator, QuorlSerializationProperties properties)
        {
            if (properties.Get(timeKey, out float time)) receivedTime = time;
            if (!properties.Get(stateKey, out int state)) return false;
            if (state != 0 && receivedTime != 0 && animator.CurrentState(index).PathHash != state)
                animator.Play(state, receivedTime, index);
            return true;
        }
    }
}
