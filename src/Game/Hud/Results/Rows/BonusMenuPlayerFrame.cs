/*
 * Shows one member of the result with its model, name and rank badge, and slides the whole frame
 * in and out. BonusMenuReset comes first, because it records the badge's resting place; the
 * setters then fill the frame, and Init needs the row and the model id that they have stored.
 * SetRank moves the badge out of its place, and RankShow slides it back or RankShowDirect puts it
 * there at once. The frame's own slides and the badge's tween are kept apart, so each can be
 * stopped alone.
 */
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.MultiplayerUi;
using Velmor.Game.Sound;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

/// <summary>A member on the result screen: model, name and the badge of its rank.</summary>
public sealed class BonusMenuPlayerFrame : Component
{
    const float HiddenX = -700;
    const float SlideSeconds = 0.5f;
    const float CameraSize = 6;
    const float CameraZ = -15;
    const float AlphaOfTheAbsent = 0.5f;

    static readonly Vector3 Home = new(0, 0.5f, 0);

    readonly RunningTweens slides = new();

    [Setting] BonusMenuUI3DDisplay display = null!;
    [Setting] Image bgImage = null!;
    [Setting] Sprite[] bgImages = [];
    [Setting] Image animPosImage = null!;
    [Setting] Sprite[] animPosImages = [];
    [Setting] Image rankImage = null!;
    [Setting] Sprite[] rankImages = [];
    [Setting] Image? connectImage;
    [Setting] Label nameText = null!;
    [Setting] PlatformIdPartsController? platformIdParts;
    [Setting] BonusRankColorFlash? rankColorFlash;

    /// <summary>From how far off the badge slides in.</summary>
    [Setting] Vector3 rankSetPlusPos = new(-400, 400, 0);

    [Setting] float animeTime = 0.5f;

    /// <summary>The seat.</summary>
    int partyId = -1;

    /// <summary>The row.</summary>
    int id = -1;

    int playerModelID = -1;
    int rank = -1;
    /// <summary>
    /// Null until the first reset; without it RankShow leaves the badge where it stands.
    /// </summary>
    Vector3? defRankPos;

    /// <summary>The badge's way in.</summary>
    Tween? sequence;

    /// <summary>
    /// TurnNotice compares this with the number of the turn to find whose name to tell.
    /// </summary>
    public int GetRank() => rank;

    public int GetPartyId() => partyId;

    public void SetPartyId(int seat) => partyId = seat;

    public void SetID(int row) => id = row;

    public void SetPlayerModelID(int characterId) => playerModelID = characterId;

    public string GetName() => nameText.Text;

    public void SetName(string name) => nameText.SetAndCheckNgWord(name);

    /// <summary>
    /// True means that the member is gone: the icon becomes opaque and the name half transparent.
    /// </summary>
    public void SetConnectIcon(bool disconect)
    {
        connectImage?.Color = connectImage.Color.WithAlpha(disconect ? 1 : 0);
        nameText.Color = nameText.Color.WithAlpha(disconect ? AlphaOfTheAbsent : 1);
    }

    public void SetPlatformId(long memberUserId, string memberPlatform, string memberUserAccount) =>
        platformIdParts?.SetPlatformIcon(memberUserId, memberPlatform, memberUserAccount);

    public void ResetPlatformId() => platformIdParts?.ResetPlatformIcon();

    /// <summary>
    /// The number picks from both arrays, so each needs a sprite for it.
    /// </summary>
    public void SetBg(int playerObjectId)
    {
        bgImage.Sprite = bgImages[playerObjectId];
        animPosImage.Sprite = animPosImages[playerObjectId];
    }

    public void BonusMenuReset()
    {
        display.BonusMenuReset();
        // Stopped before the frame goes home, since a slide still running would carry it off
        // again.
        slides.KillAll();
        Transform.LocalPosition = Home;
        partyId = -1;
        id = -1;
        playerModelID = -1;
        rank = 0;
        nameText.Text = "";
        SetConnectIcon(false);
        // The last result may have ended before the badge was in.
        RankShowDirect();
        // Read only after the badge is back: the first reset records the place it was laid out in,
        // and later ones find the same place. Read while the badge stood off, the wrong spot would
        // become the goal of RankShow.
        defRankPos = rankImage.Transform.LocalPosition;
    }

    /// <summary>Points a camera at the member's copy.</summary>
    public void Init()
    {
        var place = BonusMenu.PlaceOfRow(id);
        display.Init(id, place.X, place.Y, place.Z);
        // Model 450 puts the camera at 0, 23, -15. FaceOf tests single ids before the ranges, or
        // 820 would fall to the last case.
        display.SetCameraPositionAndRotation(new Vector3(FaceOf(playerModelID), CameraZ), Quaternion.Identity);
        display.SetCameraSize(CameraSize);
        display.Owner.Active = true;
        rankColorFlash = rankImage.Get<BonusRankColorFlash>();
    }

    /// <summary>Leaves the badge out of its place until <see cref="RankShow"/>.</summary>
    public void SetRank(int rank)
    {
        rankImage.Owner.Active = true;
        // Only the sprite's index is held within the array; the rank itself is stored as given, so
        // GetRank can return -1.
        rankImage.Sprite = rankImages[Math.Clamp(rank, 0, rankImages.Length - 1)];
        // The offset is added to the present position, so the badge should be in its place before
        // each call. From 10, 20 the default offset takes it to -390, 420.
        rankImage.Transform.LocalPosition += rankSetPlusPos;
        this.rank = rank;
    }

    /// <summary>
    /// Any earlier way in is stopped first, so that two tweens don't pull at the badge. A frame
    /// without a row arrives silently, but its callback still runs.
    /// </summary>
    public void RankShow(Action? callback)
    {
        sequence?.Kill();
        sequence = rankImage.Transform.MoveLocalTo(defRankPos ?? rankImage.Transform.LocalPosition, animeTime).Then(() =>
        {
            if (id >= 0) AudioManager.Instance?.PlaySE(SE.BONUS_RANKING);
            callback?.Invoke();
        });
    }

    public void RankShowDirect()
    {
        sequence?.Kill();
        if (defRankPos is { } place) rankImage.Transform.LocalPosition = place;
    }

    public void RankHide() => rankImage.Owner.Active = false;

    public void LeftHide(Action? callback) => SlideTo(HiddenX, callback);

    /// <summary>
    /// The sound comes when the frame has arrived, just before the callback.
    /// </summary>
    public void Show(Action? callback) => SlideTo(0, () =>
    {
        AudioManager.Instance?.PlaySE(SE.BONUS_SELECT_OPEN);
        callback?.Invoke();
    });

    public void StartFlash() => rankColorFlash?.StartFlash();

    public void StopFlash() => rankColorFlash?.StopFlash();

    /// <summary>Where on its rig the camera stands before a model: the tribes differ in height.</summary>
    internal static Vector2 FaceOf(int characterId) => characterId switch
    {
        820 => new(0, 34),
        830 or 850 => new(0, 31),
        < 300 => new(0, 31),
        < 500 => new(0, 23),
        < 700 => new(0, 36),
        _ => new(-0.85f, 32),
    };

    /// <summary>
    /// A flash that was set by hand is kept here, whereas Init replaces it with the one on the
    /// badge.
    /// </summary>
    protected override void OnCreated() => rankColorFlash ??= rankImage.Get<BonusRankColorFlash>();

    void SlideTo(float x, Action? callback) => slides.Add(Transform.SlideTo(x, SlideSeconds), callback);
}
