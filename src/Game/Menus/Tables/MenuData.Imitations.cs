namespace Velmor.Game.Menus;

// The crystal and the face that belong to each look which a member can borrow.
partial class MenuData
{
    const int LastOrdinaryImitation = 26;

    public static bool IsDlcMonomane(int id) => id > LastOrdinaryImitation;

    /// <summary>0 for a model that is no such look.</summary>
    public static int GetItemNoFromModelNo(int modelNo) => Imitation(modelNo).Item;

    /// <summary>0 for a model that is no such look.</summary>
    public static int GetFaceNoFromModelNo(int modelNo) => Imitation(modelNo).Face;

    static (int Item, int Face) Imitation(int modelNo) => modelNo switch
    {
        110 => (818, 79),
        111 => (828, 79),
        120 => (829, 36),
        121 => (830, 71),
        130 => (845, 104),
        140 => (846, 105),
        150 => (847, 106),
        210 => (822, 80),
        211 => (831, 80),
        220 => (848, 107),
        310 => (832, 81),
        311 => (825, 81),
        320 => (833, 50),
        321 => (826, 50),
        322 => (834, 50),
        323 => (827, 50),
        324 => (835, 50),
        330 => (820, 51),
        340 => (836, 53),
        350 => (837, 89),
        410 => (838, 82),
        510 => (839, 83),
        511 => (824, 83),
        610 => (840, 84),
        611 => (821, 84),
        710 => (819, 62),
        711 => (823, 85),
        720 => (841, 87),
        810 => (842, 86),
        820 => (843, 45),
        821 => (844, 46),
        830 => (849, 108),
        840 => (850, 109),
        850 => (851, 110),
        860 => (852, 111),
        _ => (0, 0),
    };
}
