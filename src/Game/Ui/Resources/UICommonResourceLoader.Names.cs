/*
 * Fixes the index order through which the loader finds its pictures. The value of an enum member
 * serves as an index into a sprite array: Load builds the button array from controllerNames, and
 * the face arrays from the rows of FaceTable. A member that is added, removed or moved therefore
 * needs the same change in its list, or the members after it show the wrong picture.
 */
namespace Velmor.Game.Ui;

// The names by which pictures are asked for.
partial class UICommonResourceLoader
{
    /// <summary>In the order of <see cref="Controller"/>.</summary>
    static readonly string[] controllerNames =
    [
        "padicon_0", "padicon_1", "padicon_14", "padicon_15", "padicon_2", "padicon_3", "padicon_8", "padicon_9",
        "padicon_10", "padicon_11", "padicon_4", "padicon_5", "padicon_6", "padicon_7", "padicon_12", "padicon_13",
        "padicon_16", "padicon_17", "padicon_18",
    ];

    /// <summary>The buttons of pads.</summary>
    public enum Controller
    {
        /// <summary>
        /// Minus one lies outside any array, so At answers null for it.
        /// </summary>
        NONE = -1,
        GREEN_A,
        RED_B,
        /// <summary>
        /// The numbers in the names don't follow the enum: this member has the value 2, and
        /// controllerNames[2] is padicon_14.
        /// </summary>
        MINUS_OR_TOUCHPAD,
        PLUS_OR_OPTION,
        ZL,
        ZR,
        A,
        B,
        X,
        Y,
        CIRCLE_GRAY,
        CROSS_GRAY,
        TRIANGLE_GRAY,
        SQUARE_GRAY,
        L,
        R,
        STICK_L,
        STICK_R,
        ARROW,
    }

    /// <summary>In the order of <see cref="FaceTable.Players"/>.</summary>
    public enum PlayerCharaModel
    {
        NONE = -1,
        /// <summary>
        /// The values are positions, not model numbers: C200 is the fifth member, so its value is 4
        /// and it takes the face made from row 4 of the table.
        /// </summary>
        C100, C101, C102, C103, C200, C201, C202, C203, C300, C301, C302, C303, C400, C401, C402, C403,
        C500, C501, C502, C503, C600, C601, C602, C603, C700, C701, C702, C703, C800, C801, C802, C803,
        C110, C111, C120, C121, C210, C211, C310, C311, C320, C321, C322, C323, C324, C330, C340, C350,
        C410, C510, C511, C610, C611, C710, C711, C720, C810, C820, C821, C130, C140, C150, C220, C830,
        C840, C850, C860, C104, C204, C304, C404, C504, C604, C704, C804,
    }

    /// <summary>In the order of <see cref="FaceTable.Townspeople"/>.</summary>
    public enum NPCModel
    {
        NONE = -1,
        N100, N101, N102, N103, N104, N105, N106, N110, N120, N121, N122, N200, N201, N202, N203, N204,
        N205, N206, N207, N210, N220, N221, N300, N301, N302, N303, N304, N305, N306, N307, N310, N400,
        N401, N402, N410, N500, N501, N502, N510, N520, N600, N601, N602, N610, N700, N701, N702, N703,
        N710, N800, N801, N802, N810, N900, N910, N911, N912, N913,
    }

    /// <summary>In the order of <see cref="FaceTable.Animals"/>.</summary>
    public enum FaunaModel
    {
        NONE = -1,
        F001, F003, F014, F074,
    }
}
