/*
 * Provides the large steps of the result screen, which BonusMenu strings together by callbacks:
 * background in, rows in and counted up, rows out, frames sorted by rank, background of the pick
 * in. An index means the same row in playerAnims, playerScores and playerFrame, so the three
 * arrays must be kept in the same order. BonusMenuReset stops the running steps and takes the
 * frames back to their first parents.
 */
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Sound;
using Velmor.Game.Ui;

namespace Velmor.Game.Hud.BonusUI;

/// <summary>Moves the result screen as a whole: its background, its rows, and the frames into the order of their ranks.</summary>
public sealed class BonusMenuAnime : Component
{
    const float FadeSeconds = 1;
    const float SecondsBetweenRows = 0.2f;
    const float PanelFadeDelay = 0.6f;

    readonly RunningTweens tweens = new();

    [Setting] CanvasGroup mainGroup = null!;
    [Setting] CanvasGroup scoreGroup = null!;
    [Setting] CanvasGroup artifactGroup = null!;
    [Setting] BonusMenuPlayerScoreAnime[] playerAnims = [];
    [Setting] BonusMenuPlayerScore[] playerScores = [];
    [Setting] BonusMenuPlayerFrame[] playerFrame = [];

    /// <summary>Where the frames stand before they are ranked.</summary>
    SceneObject?[]? playerFramemsResetParents;

    IEnumerable<int> RowsFromLast => Enumerable.Range(0, playerAnims.Length).Reverse();

    public void BgShow(Action? endCallback)
    {
        AudioManager.Instance?.PlaySE(SE.BONUS_OPEN);
        tweens.Add(mainGroup.FadeTo(1, FadeSeconds), endCallback);
    }

    public void BgHide(Action? endCallback) => tweens.Add(mainGroup.FadeTo(0, FadeSeconds), endCallback);

    /// <param name="endCallback">Runs when the first row has counted up, whatever the others do.</param>
    public void PlayerScoreShowAnime(Action? endCallback)
    {
        foreach (var row in RowsFromLast.Where(row => playerAnims[row].Owner.Active))
            tweens.Later(Owner, SecondsBetweenRows * row, () => playerAnims[row].ScoreShowPlay(row == 0 ? CountUp : null));
        // A result without a first row must come to an end too.
        if (!playerAnims[0].Owner.Active) CountUp();

        void CountUp() => ScoreCountUpAllAnime(endCallback);
    }

    public void ScoreCountUpAllAnime(Action? endCallback)
    {
        // Inactive rows are not left out here: row 0 carries endCallback, and the screen would
        // wait for it in vain if that row were skipped.
        foreach (var row in RowsFromLast)
        {
            playerScores[row].ScoreUp(() =>
            {
                playerFrame[row].RankShow(null);
                if (row == 0) endCallback?.Invoke();
            });
        }
    }

    public void PlayerFrameMoveLeftHide(Action? callback)
    {
        foreach (var row in playerAnims.Where(row => row.Owner.Active)) row.ScoreHideAnime(null);
        tweens.Add(scoreGroup.FadeTo(0, FadeSeconds).After(PanelFadeDelay), () =>
        {
            scoreGroup.Owner.Active = false;
            // The screen may move on before every row has counted up, so ranks are shown here
            // without waiting for RankShow. This comes before the callback, which sorts the
            // frames.
            foreach (var frame in playerFrame) frame.RankShowDirect();
            callback?.Invoke();
        });
    }

    /// <summary>Each frame goes to the place of its rank, still out to the left.</summary>
    public void RankSortPlayerFrame()
    {
        // All parents are read before the first frame moves; read inside the loop, they would
        // already be mixed up. If frame 0 has rank 1 and frame 1 has rank 0, the two swap parents.
        SceneObject?[] places = [.. playerFrame.Select(frame => frame.Owner.Parent)];
        // Only the first sort stores the parents, so a later one can't replace the homes by ranked
        // places.
        playerFramemsResetParents ??= places;
        foreach (var frame in playerFrame)
        {
            var x = frame.Transform.LocalPosition.X;
            // A rank counts from 0 as an index into places. With four places, -1 becomes 0 and 4
            // becomes 3.
            frame.Owner.SetParent(places[Math.Clamp(frame.GetRank(), 0, places.Length - 1)]);
            frame.Transform.LocalPosition = frame.Transform.LocalPosition with { X = x, Y = 0 };
        }
    }

    public void ArtifactBgShow(Action? callback)
    {
        foreach (var row in RowsFromLast.Where(row => playerFrame[row].Owner.Active)) playerFrame[row].Show(null);
        // The alpha goes to 0 before the object is switched on, or the panel could flash up before
        // its fade.
        artifactGroup.Alpha = 0;
        artifactGroup.Owner.Active = true;
        tweens.Add(artifactGroup.FadeTo(1, FadeSeconds), callback);
    }

    public void BonusMenuReset()
    {
        tweens.KillAll();
        foreach (var row in playerAnims) row.Reset();
        foreach (var score in playerScores) score.Clear();
        // Before the first sort there are no stored parents; the empty list then makes the loop do
        // nothing, as the frames still stand at home.
        foreach (var (frame, home) in playerFrame.Zip(playerFramemsResetParents ?? []))
        {
            frame.Owner.SetParent(home);
            frame.Transform.LocalPosition = Vector3.Zero;
            home?.Get<CanvasGroup>()?.Alpha = 1;
        }
        scoreGroup.Alpha = 1;
    }
}
