using Velmor.Engine;

namespace Velmor.Game.Actors;

/// <summary>Keeps a model at a fixed alpha, whatever the core says: it has the last word, just before a camera draws.</summary>
public sealed class AlphaRatioOverrider : Component
{
    Actor? actor;
    Hook? hook;

    [Setting] public float AlphaRatio { get; set; } = 1;

    /// <summary>Lets a beaten creature fade as all others do.</summary>
    [Setting] public bool DisableWhenDead { get; set; } = true;

    public void AddHook()
    {
        if (actor?.ObjAdapter.Renderers is not [var first, ..]) return;
        hook = first.Owner.Add<Hook>();
        hook.HoockedOverrider = this;
    }

    public void OverrideAlphaRatio() => actor.OrNull()?.SetDrawStatus(actor!.IsDrawing, AlphaRatio, actor.FlashRatio);

    public void ActorSetHpDelegate(int nowHp, int maxHp, int playerId)
    {
        if (nowHp >= 1 || !DisableWhenDead) return;
        hook?.Enabled = false;
        Enabled = false;
        actor?.RemoveHpAction(ActorSetHpDelegate);
    }

    protected override void OnStarted()
    {
        actor = Get<Actor>();
        AddHook();
        actor?.AddHpAction(ActorSetHpDelegate);
    }

    /// <summary>Stands beside one of the model's renderers.</summary>
    public sealed class Hook : Component
    {
        public AlphaRatioOverrider? HoockedOverrider { get; set; }

        protected override void OnEnabled() => Get<Renderer>()?.AboutToBeDrawn += OnAboutToBeDrawn;

        protected override void OnDisabled() => Get<Renderer>()?.AboutToBeDrawn -= OnAboutToBeDrawn;

        void OnAboutToBeDrawn(Camera camera) => HoockedOverrider.OrNull()?.OverrideAlphaRatio();
    }
}
