using Velmor.Engine;

namespace Velmor.Game.Debug;

/// <summary>Plays the clips of the first model below an object that has any, and may lead each over into another.</summary>
public sealed class ClipList : GuiPanel
{
    const float ChainFrom = 0.9f;
    const float ChainShare = 0.2f;

    [Setting] SceneObject ModelRoot = null!;

    /// <summary>Follows whatever is played, if the model has it.</summary>
    [Setting] string nextClip = "";

    string[] animationNames = [];
    Animator? MainAnime;
    bool chain;

    protected override void OnStarted()
    {
        MainAnime = ModelRoot.Children.Where(child => child.Active).Select(child => child.Get<Animator>())
            .FirstOrDefault(animator => animator?.Controller is not null);
        animationNames = [.. MainAnime?.Controller!.Layers[0].States.Select(state => state.Name) ?? []];
    }

    protected override void OnGui(Gui gui)
    {
        gui.Choice(animationNames, "", Play);
        if (!chain || MainAnime!.CurrentState() is not { NormalizedTime: > ChainFrom } state) return;
        MainAnime.CrossFade(Animator.Hash(nextClip), state.Length * ChainShare);
        chain = false;
    }

    void Play(string name)
    {
        MainAnime!.Play(Animator.Hash(name));
        chain = animationNames.Contains(nextClip);
    }
}
