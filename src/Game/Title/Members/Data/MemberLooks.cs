using Velmor.Game.Text;
using static Velmor.Game.Text.MenuText;

namespace Velmor.Game.Title;

/// <summary>The forty looks of members: five for each tribe and gender, each a model of its own.</summary>
public static class MemberLooks
{
    public const int Tribes = 4;
    public const int Genders = 2;
    public const int Looks = 5;
    public const int Male = 0;
    public const int Female = 1;

    /// <summary>The models of one tribe and gender begin at a multiple of this, and share their clips.</summary>
    public const int RowSize = 100;

    static readonly int[] baseChara = [100, 200, 300, 400, 500, 600, 700, 800];

    static readonly MenuText[,] featNames =
    {
        { Cowlick, Natural, Hairband, Hood, DovranMale_AdditionalCharacter },
        { LongHair, ShortHair, DarkCoat, WhiteCap, DovranFemale_AdditionalCharacter },
        { BareHead, HornedHelm, SteelVisor, BucketHead, PimsyMale_AdditionalCharacter },
        { BareHead, BlueArmor, Elegant, RedMask, PimsyFemale_AdditionalCharacter },
        { OneHorn, Bumpy, LongBeak, DarkMage, OskaMale_AdditionalCharacter },
        { Spiral, Tulip, Spoon, HeartTop, OskaFemale_AdditionalCharacter },
        { WolfieHead, SharkEyes, Bandanna, RaccoonTail, VarlinMale_AdditionalCharacter },
        { WolfieLeg, RaccoonTail, SharkEyes, OwlHead, VarlinFemale_AdditionalCharacter },
    };

    public static int ModelOf(int tribe, int gender, int look) => baseChara[RowOf(tribe, gender)] + look;

    public static int TribeOf(int model) => (model - baseChara[0]) / (Genders * RowSize);

    public static MenuText NameOf(int tribe, int gender, int look) => featNames[RowOf(tribe, gender), look];

    static int RowOf(int tribe, int gender) => tribe * Genders + gender;
}
