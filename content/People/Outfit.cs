using Velmor.Engine;

namespace Velmor.Content.People;

/// <summary>The colours by which the looks of one tribe and sex differ.</summary>
/// <param name="Skin">Skin or fur.</param>
/// <param name="Hair">Hair, antlers' buds or fins, whatever the tribe is proud of.</param>
/// <param name="Cloth">What they wear, and what they wear over it.</param>
record struct Outfit(Color32 Skin, Color32 Hair, Color32 Cloth, Color32 Trim)
{
    /// <summary>Party models are numbered by tribe and sex (hundreds: men odd, women even) and look (ones).</summary>
    public static Outfit Of(int number, Outfit[] men, Outfit[] women) => (IsWoman(number) ? women : men)[number % 10];

    public static bool IsWoman(int number) => number / 100 % 2 == 0;
}
