/*
 * Builds the HUD scene that the tests derive from and gives them helpers for adding components,
 * members and commands. The constructor makes the panels and the menu button first, because the
 * HUD's fill action hands them over before it wakes. Members made here are kept in a list so that
 * Dispose can end them before the base run goes.
 */
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Hud;
using Velmor.Game.Sync;
using Velmor.Game.Tests.Actors;
using Velmor.Game.Tests.Ui;

namespace Velmor.Game.Tests.Hud;

/// <summary>A run with a switched-on HUD that has no parts but four panels and the menu button, and members to fill it.</summary>
public abstract class HudRun : HandsRun
{
    readonly List<LocalMember> members = [];

    protected HudRun()
    {
        Panels = [.. Enumerable.Range(0, 4).Select(_ => Part<HudPanel>())];
        MenuButton = Canvas.AddChild("Menu");
        Hud = Part<ToggleHUD>(hud =>
        {
            Set(hud, "playerPortraits", Panels);
            Set(hud, "inGameMenuButton", MenuButton);
        });
        Hud.Show();
    }

    protected ToggleHUD Hud { get; }

    protected HudPanel[] Panels { get; }

    protected SceneObject MenuButton { get; }

    public override void Dispose()
    {
        members.ForEach(member => member.Dispose());
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>A component whose settings are filled before it wakes, as in a template.</summary>
    protected T Part<T>(Action<T>? fill = null, SceneObject? parent = null) where T : Component, new()
    {
        var owner = (parent ?? Canvas).AddChild(typeof(T).Name);
        // The owner stays inactive until fill has run, so the component doesn't wake with empty
        // fields.
        owner.Active = false;
        owner.Add<UiRect>();
        var part = owner.Add<T>();
        fill?.Invoke(part);
        owner.Active = true;
        return part;
    }

    private protected LocalMember Member(int seat = 0, bool isOwn = true)
    {
        var player = World.AddObject("c100").Add<Player>();
        player.IsDummyPlayer = !isOwn;
        // The type goes in the high byte and the seat, counted from 1, in the low one: seat 0 ends
        // in 1.
        player.ObjAdapter.orvelObjNo = (short)((int)OrvelObjectType.PUBLIC_PARTYOBJ << 8 | seat + 1);
        player.ObjAdapter.IsDrawingActual = true;
        // Registers the member under its seat as well, counted from 0 here.
        NativeObjDatabase.Instance.Add(OrvelObjectType.PUBLIC_PARTYOBJ, ObjUID.GetUniqueId(0, seat), new SyncReference(player.ObjAdapter));
        members.Add(new LocalMember(player));
        return members[^1];
    }

    private protected static void Offer(LocalMember member, int a, int b)
    {
        member.Work.m_commandA = (short)a;
        member.Work.m_commandB = (short)b;
    }
}
