using Velmor.Game.Actors;

namespace Velmor.ContentBuilder.Shapes;

/// <summary>The names by which scripts ask for the looks of a <see cref="FaceSheet"/>.</summary>
static class Expressions
{
    public static TexAnimAsset Of(string sheet) => new()
    {
        Name = $"{sheet}_expressions",
        groups =
        [
            new()
            {
                textureName = sheet,
                animations =
                [
                    // One try in thirty blinks: with a try in each third frame, about every three seconds.
                    new()
                    {
                        name = "e0",
                        maxFrame = 3,
                        isEye1 = true,
                        keyframe = [Key(0, Look.Calm), Key(1, Look.Blink), Key(2, Look.Calm)],
                    },
                    Still("e1", Look.Joy),
                    Still("e2", Look.Pain),
                    Still("e3", Look.Anger),
                    Still("e4", Look.Sleep),
                    Still("e5", Look.Wonder),
                    new() { name = "m1", maxFrame = 12, isChin = true, keyframe = [Key(0, Look.Speak), Key(6, Look.Calm)] },
                ],
            },
        ],
    };

    static TexAnimAsset.Animation Still(string name, Look look) => new() { name = name, maxFrame = 1, keyframe = [Key(0, look)] };

    static TexAnimAsset.KeyFrame Key(short frame, Look look) => new() { frame = frame, value = new(FaceSheet.Offset(look), 0) };
}
