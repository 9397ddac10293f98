/*
 * Keeps the offered stage ids and the index of the chosen one, and draws a window of cards around
 * it. ShowStages replaces the list and starts at its first stage, TurnCarousel moves the index,
 * and both redraw through DrawStages. The getters answer for the chosen stage.
 */
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.MultiplayerUi;

// The row of stage cards. The chosen stage is in its middle.
partial class MultiMatchingMakeRoomUI
{
    const int MiddleSlot = 2;

    [Setting] StageUI[] stageUIs = [];
    [Setting] SpriteAtlas stageSprites = null!;
    [Setting] Label stageName = null!;
    [Setting] Button buttonL = null!;
    [Setting] Button buttonR = null!;

    List<int> stageIds = [];
    int stageSelectIndex;

    StageDat? ChosenStage => StageDat.Find(GetStageId());

    /// <summary>
    /// Needs at least one offered stage: with an empty list the index 0 is out of range and this
    /// throws.
    /// </summary>
    public int GetStageId() => stageIds[stageSelectIndex];

    public int GetDungeonOriginalId() => ChosenStage?.oriId ?? GetStageId();

    public string GetDungeonSpriteName() => ChosenStage?.scriptName ?? "";

    public bool IsStageKai() => ChosenStage?.isKai ?? GetStageId() >= FirstModStage;

    void ShowStages(IEnumerable<int> offered)
    {
        stageIds = [.. offered.Where(id => id >= 0)];
        stageSelectIndex = 0;
        DrawStages();
    }

    void TurnCarousel(int step)
    {
        // The row does not wrap: a step beyond either end changes nothing and makes no sound.
        if (step == 0 || !HasStageAt(stageSelectIndex + step)) return;
        Play(SE.CURSOR);
        stageSelectIndex += step;
        DrawStages();
    }

    bool HasStageAt(int position) => position >= 0 && position < stageIds.Count;

    void DrawStages()
    {
        foreach (var (slot, card) in stageUIs.Index())
        {
            // At index 1, slot 0 gives -1 and is switched off, slot 1 shows the first stage and
            // slot 2 the chosen one.
            var position = stageSelectIndex + slot - MiddleSlot;
            card.root.Active = HasStageAt(position);
            if (!card.root.Active) continue;
            var stage = stageIds[position];
            card.SetStage(StageDat.PictureOf(stage, stageSprites), GetStageRank(stage), GetSolvaneGrayScale(stage), enable: true);
        }
        stageName.SetLiteralText(stageIds.Count > 0 ? OrvelEngine.Instance!.GetStageNameFromMapId(GetStageId()) : "");
        buttonL.Owner.Active = HasStageAt(stageSelectIndex - 1);
        buttonR.Owner.Active = HasStageAt(stageSelectIndex + 1);
    }
}
