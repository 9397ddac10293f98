/*
 * Checks which model's clips a look uses, and that overlapping requests to one CharaModelLoader
 * end with a single figure. Answers are collected in order through the callback of Load, so a
 * replaced request shows up by its absence.
 */
using System.Numerics;
using Velmor.Game.Title;

namespace Velmor.Scenarios.Members;

public sealed class ModelLoaderTests
{
    [Theory]
    [InlineData(304, "glad", 300)]
    [InlineData(121, "stand", 120)]
    [InlineData(830, "stand", 200)]
    [InlineData(850, "angry", 200)]
    [InlineData(860, "angry", 800)]
    [InlineData(860, "sleep", 860)]
    public void Some_looks_borrow_their_clips(int model, string clip, int owner) =>
        Assert.Equal(owner, CharaModelLoader.ClipOwner(model, clip));

    [Fact]
    public void Only_the_latest_request_is_shown_and_answered_however_far_the_one_before_has_come()
    {
        using var run = new GameRun();
        run.Play("start world");
        var loader = run.Client.Ask(world => world.AddObject("Stand").Add<CharaModelLoader>());
        var answers = new List<int?>();
        void Load(int model) =>
            run.Do(_ => loader.Load(model, loader.Transform, Vector3.Zero, Vector3.One, shown => answers.Add(shown?.CharacterId)));

        Load(101);
        Load(202);
        run.Play("wait 10");
        Load(202);
        // Waits until the next figure stands beside the old one, so that 404 interrupts 303 late
        // in its loading. The pair above is interrupted before any step has run.
        Load(303);
        while (loader.Owner.Children.Count < 2) run.Play("wait 1");
        Load(404);
        run.Play("wait 10");
        Assert.Equal([202, 404], answers);
        Assert.Same(loader.adapter!.Owner, Assert.Single(loader.Owner.Children));
        Assert.Equal("stand", loader.adapter.animePlayer!.GetCurrentAnimationClip()!.Name);

        Load(999);
        run.Play("wait 10");
        // A model that cannot be shown is still answered, with null, so a caller is not left
        // waiting.
        Assert.Null(answers[2]);
    }
}
