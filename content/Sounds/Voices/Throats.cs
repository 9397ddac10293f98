using Velmor.ContentBuilder.Sounds;

namespace Velmor.Content.Sounds;

/// <summary>Who sounds how.</summary>
static class Throats
{
    public const int Voices = 4;

    /// <summary>By the first digit of a member's model, from 1: the men and the women of the four tribes.</summary>
    public static Throat[] Tribes =>
    [
        new(135, 1.02f, 0.1f, 0.015f),
        new(235, 1.17f, 0.16f, 0.008f),
        new(290, 1.3f, 0.08f, 0.02f),
        new(360, 1.38f, 0.1f, 0.01f),
        new(92, 0.88f, 0.2f, 0.03f),
        new(175, 1.04f, 0.3f, 0.01f),
        new(155, 1.06f, 0.2f, 0.04f),
        new(260, 1.2f, 0.24f, 0.02f),
    ];

    public static Throat Narrator => new(178, 1.1f, 0.22f, 0.008f);

    public static Throat Mascot => new(520, 1.5f, 0.08f, 0.01f);

    /// <summary>The voices of a tribe, from 1: plain, bright, deep and husky.</summary>
    public static Throat Of(int tribe, int voice)
    {
        var plain = Tribes[tribe - 1];
        return voice switch
        {
            2 => plain with { Hertz = plain.Hertz * 1.17f, Mouth = plain.Mouth * 1.05f, Breath = plain.Breath / 2 },
            3 => plain with { Hertz = plain.Hertz * 0.84f, Mouth = plain.Mouth * 0.95f },
            4 => plain with { Hertz = plain.Hertz * 0.94f, Breath = plain.Breath + 0.25f, Rough = plain.Rough + 0.035f },
            _ => plain,
        };
    }
}
