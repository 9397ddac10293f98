using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Actors;
using static Velmor.Game.Actors.CharacterFactory;

namespace Velmor.Scenarios;

/// <summary>The real models, as the real core moves them.</summary>
public sealed class ModelTests : IDisposable
{
    readonly GameRun game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_member_runs_with_its_sword_in_hand_and_a_villager_turns_his_head_to_it()
    {
        game.Play("start village_0\nwait 30\nwalk 12 26 300");
        var member = game.Client.Ask(_ => Player.GetMyPlayer()!);
        Assert.Equal("run", member.ObjAdapter.animePlayer!.GetCurrentAnimationClip()!.Name);
        Assert.Equal((true, "r_item"), (member.ObjAdapter.GetWeapon()!.IsDrawing, member.ObjAdapter.GetWeapon()!.Owner.Parent!.Name));

        game.Play("wait 30");
        var mayor = Actors<Npc>().MinBy(person => Vector3.Distance(person.Transform.Position, new(0, 0, 10)))!;
        var way = Vector3.Normalize(member.Transform.Position - mayor.Transform.Position);
        // A face looks along the x of its node.
        var (body, face) = (Vector3.Dot(mayor.Transform.Forward, way), Vector3.Dot(mayor.GetBone("head")!.Right, way));
        Assert.True(body < 0.9f && face > 0.98f, $"body {body}, face {face}");
    }

    [Fact]
    public void A_beaten_monster_falls_fades_and_goes()
    {
        game.Play("start river_0 veteran\nwait 30\nwalk 40 130 300");
        var monsters = Actors<Enemy>();
        var (clips, faded) = (new HashSet<string?>(), false);
        for (var frame = 0; frame < 900 && !monsters.Exists(monster => monster.IsDestroyed); frame++)
        {
            game.Play(frame % 20 == 0 ? "press A" : "wait 1");
            clips.UnionWith(monsters.Select(monster => monster.ObjAdapter.animePlayer?.GetCurrentAnimationClip()?.Name));
            faded |= monsters.Exists(monster => monster is { NowHp: 0, ObjAdapter.isTranslucent: true });
        }
        Assert.Superset(new HashSet<string?> { "run", "die" }, clips);
        Assert.True(faded && monsters.Exists(monster => monster.IsDestroyed));
    }

    [Fact]
    public void The_second_texture_of_a_chest_and_the_placeholder_exist()
    {
        game.Play("start village_0");
        game.Do(_ =>
        {
            var chest = CharacterFactory.Instance!.Create(ModelType.MODEL_FA, 2, 1).Get<Actor>()!;
            Assert.Equal("f002_b", Texture(chest));
            chest.ChangeTexture(ModelType.MODEL_FA, 2, 0);
            Assert.Equal("f002_a", Texture(chest));
            Assert.StartsWith("MissingModel", CharacterFactory.Instance.Create(ModelType.MODEL_MON, 999, 0).Name);
        });
        game.Play("wait 5");

        static string Texture(Actor actor) =>
            actor.rendererGroups[0].renderersMaterials[0][0]!.GetTexture(ShaderProperty.Id("_MainTex"))!.Name;
    }

    [Theory]
    [InlineData("qarn_2", "Close")]
    [InlineData("qarn_4", "LastL")]
    public void At_the_games_ends_the_diary_follows_the_core_by_its_own_states(string script, string state)
    {
        game.Play($"start {script}");
        var book = game.Client.Ask(_ => CharacterFactory.Instance!.Create(ModelType.MODEL_FA, 52, 0).Get<ObjectAdapter>()!);
        game.Do(_ => book.LoadAnimation(0, "stand", -1, -1, 0));
        Assert.Equal(Animator.Hash("LieOpen"), StateAfter(buffer: 0));
        Assert.Equal(Animator.Hash(state), StateAfter(buffer: 3));

        int StateAfter(int buffer)
        {
            game.Do(_ => book.SetAnimation(buffer, slotId: 0));
            game.Play("wait 5");
            return book.Owner.GetInChildren<Animator>()!.CurrentState().NameHash;
        }
    }

    List<T> Actors<T>() where T : Actor
    {
        var found = new List<T>();
        game.Do(world => world.FindAll(found));
        return found;
    }
}
