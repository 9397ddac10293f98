using Velmor.ContentBuilder;
using Velmor.Game.MultiplayerUi;
using static Velmor.Content.Interface.Pen;

namespace Velmor.Content.Interface;

/// <summary>The picture of each stage that a room can play, by the name of its script.</summary>
static class StagePictures
{
    const int Size = 290;

    /// <summary>The last dungeon but one knows no night.</summary>
    const int SkyStage = 31;

    [Bundle("ui/multimatching_common_tex")]
    static void Draw(BundleMaker bundle)
    {
        var sheet = new SpriteSheet();
        foreach (var stage in StageDat.All)
        {
            var dungeon = StageDat.Find(stage.oriId)!.stageindex;
            var isNight = stage.isKai && stage.oriId != SkyStage;
            sheet.Add(stage.scriptName, Size, Size, 0,
                canvas => canvas.Place(0, 0, (float)Size / Entrances.Size, c => Entrances.View(c, dungeon, isNight)));
        }
        bundle.Add("Stages", sheet.Make());
    }

    /// <summary>A picture of its own: it is at hand in every stage, without the large ones.</summary>
    [Bundle("ui/multimatching_common_tex")]
    static void DrawSolvane(BundleMaker bundle)
    {
        var sheet = new SpriteSheet();
        sheet.Add("Solvane", 80, 80, 0, c =>
        {
            c.Inked(Shape("M 40 5 Q 66 36 66 50 A 26 25 0 0 1 14 50 Q 14 36 40 5 Z"), Palette.Crystal);
            c.Stroke(Shape("M 25 48 Q 25 61 37 64"), Palette.Snow, 5);
        });
        bundle.Add("Solvane", sheet.Make().Sprites["Solvane"]);
    }
}
