using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Session;
using Velmor.Game.Sync;
using Velmor.Game.Text;

namespace Velmor.Game.Web;

/// <summary>
/// Keeps the user's record on the web service in step with the game. It edits one body in place, and sends that when something
/// differs, and now and then in any case.
/// </summary>
public sealed class UserUpdateSequencer : Component, IUserUpdateSequencer
{
    /// <summary>Real seconds after which the player tells the service that he is still there, whether alone or in a room.</summary>
    public const float UPDATE_INGAME_SESSION_INTERVAL = 180f;

    const int NoMember = -1;

    /// <summary>A look is this many times its model, plus its texture.</summary>
    const int TexturesPerModel = 100;

    bool isUpdate;
    int caravanIndex = NoMember;
    bool changeClosedPlatform;
    double lastUpdateTime;

    /// <summary>Kept beside the body, which every sign-in resets to what the service knows.</summary>
    int caravanYear;

    /// <summary>The latest name that the player has chosen, until the service has accepted it.</summary>
    string? userName;

    /// <summary>Likewise the comment: a sign-in in between must not take it back.</summary>
    int commentId = UserSetRequest.UnchangedComment;

    public SyncCaravanParam? CurrentSyncCaravanParam { get; internal set; }

    public bool ClosedPlatform
    {
        get;
        set
        {
            field = value;
            changeClosedPlatform = true;
        }
    }

    public int ActiveCaravanSlotId { get; private set; }

    static IWebApiRequestManager<UserSetRequest, UserSetResponse> Set => NetworkManager.WebApi!.User.Set;

    static bool IsInRoom => NetworkManager.GameConnection is { IsRoomConnected: true };

    /// <summary>The game ended before the first name got through, or this is another server than the one that has it.</summary>
    static bool IsNamelessAtService => NetworkManager.WebApi is { IsLogined: true } && string.IsNullOrEmpty(NetworkManager.UserName);

    public void CacheReset()
    {
        caravanIndex = NoMember;
        commentId = UserSetRequest.UnchangedComment;
        caravanYear = 0;
        userName = null;
        ForgetSent();
    }

    public void ChangeComment(int commentId) => this.commentId = commentId;

    public void ChangeUserName(string _name) => Set.Message.name = userName = _name;

    public void ChangeGameStatus(UserManager.GameStatus status)
    {
        Change(ref Set.Message.game_status, 1 << (int)status);
        if (status == UserManager.GameStatus.InGame) isUpdate = true;
    }

    public unsafe void UpdateCaravanParam(int index, int year)
    {
        if (index < 0) index = caravanIndex;
        if (index < 0 && !IsInRoom && GameProxy.gameWork != null) index = GameProxy.gameWork->m_player_top[0];
        var member = index < 0 ? null : QuendPluginIF.Orvel_GetCaravanWorkPtr(index);
        if (member == null) return;

        caravanIndex = index;
        if (!IsInRoom) ActiveCaravanSlotId = index;
        if (year != 0) caravanYear = year;
        if (CurrentSyncCaravanParam is null) StageManager.DebugFlag = false;
        Summarise(CurrentSyncCaravanParam ??= new SyncCaravanParam(), ref *member);
        TakeMember(Set.Message, CurrentSyncCaravanParam, ref member->m_base);
        TakeChoices(Set.Message);
        ChangeGameStatus(UserManager.GameStatus.OutGame);
    }

    protected override void OnStarted()
    {
        caravanIndex = NoMember;
        Set.OnResponse += OnAnswer;
    }

    protected override void OnFrame()
    {
        if (NetworkManager.WebApi is not { IsLogined: true } || !NetworkManager.Enable) return;
        if (!isUpdate && World.Clock.RealTime - lastUpdateTime < UPDATE_INGAME_SESSION_INTERVAL) return;
        Set.Send();
        ForgetSent();
        isUpdate = false;
        lastUpdateTime = World.Clock.RealTime;
    }

    protected override void OnDestroyed() => NetworkManager.WebApi?.User.Set.OnResponse -= OnAnswer;

    void Summarise(SyncCaravanParam summary, ref CaravanWork member)
    {
        summary.slotId = caravanIndex;
        (summary.romId, summary.textureId) = Math.DivRem((int)member.m_base.m_model, TexturesPerModel);
        summary.monomane = member.m_model_VAL;
        summary.voiceId = member.m_voiceType;
        summary.memory = member.m_numMemory;
        for (var i = 0; i < summary.equip.Length; i++) summary.equip[i] = member.m_equipPos_array[i];
        member.m_name_array[..].CopyTo(summary.name);
    }

    void TakeMember(UserSetRequest body, SyncCaravanParam summary, ref CGObjWork values)
    {
        if (caravanYear != 0) Change(ref body.year, caravanYear);
        Change(ref body.imitation_id, summary.monomane);
        Change(ref body.rom_id, summary.romId);
        Change(ref body.tex_id, summary.textureId);
        Change(ref body.attack, values.m_str);
        Change(ref body.magic, values.m_iq);
        Change(ref body.defense, values.m_vit);
        Change(ref body.chara_name, CoreNames.Read(summary.name));
    }

    void TakeChoices(UserSetRequest body)
    {
        if (commentId >= 0) Change(ref body.comment_id, commentId);
        if (userName is null && IsNamelessAtService && ApplicationController.Instance?.Get_LocalPlayerName() is { Length: > 0 } name)
            ChangeUserName(name);
        if (body.name.Length > 0) isUpdate = true;
        if (!changeClosedPlatform) return;

        var closedBit = UserManager.ConvertNetworkStatus(UserManager.NetworkStatus.Closed);
        var known = UserManager.GetNetworkStatus(NetworkManager.Database?.User.MyData.attribute ?? 0);
        var differs = (known & closedBit) != 0 != ClosedPlatform;
        body.net_status = differs ? known ^ closedBit : 0;
        if (differs) isUpdate = true;
    }

    void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        isUpdate = true;
    }

    void ForgetSent()
    {
        Set.Message.name = "";
        changeClosedPlatform = false;
    }

    /// <summary>The link broke, or the game ended, before the service heard that the player had left. Friends would see him play.</summary>
    static void LeaveForgottenRoom()
    {
        if (IsInRoom || OrvelEngine.Instance?.IsWorldMap() != true) return;
        if (NetworkManager.Database?.User.MyData is not { room_id: not 0 and var number }) return;
        NetworkManager.WebApi!.Room.Leave.Message.room_id = number;
        NetworkManager.WebApi.Room.Leave.Send();
    }

    /// <summary>A send that has failed is not repeated; only its name is put back for the next one.</summary>
    void OnAnswer(IWebApiResult result)
    {
        if (result.Code == ErrorCode.None) LeaveForgottenRoom();
        if (result.Code == ErrorCode.None && commentId >= 0 && Set.LastMessage?.comment_id == commentId)
        {
            // A sign-in between send and answer has put the former comment into the body.
            Set.Message.comment_id = commentId;
            commentId = UserSetRequest.UnchangedComment;
        }
        if (userName is null || Set.LastMessage?.name != userName) return;
        if (result.Code == ErrorCode.None) userName = null;
        else Set.Message.name = userName;
    }
}
