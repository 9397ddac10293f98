/*
 * Names the bits, message ids and backgrounds that the rules for a window work with. Init casts
 * the attr of the core straight to MessageAttributes and takes its tag unchanged, and MessageKind
 * tests both against these values. They must therefore stay equal to the core's numbers.
 */
namespace Velmor.Game.Text;

// The numbers by which the core describes a window and a message.
partial class MessageWindow
{
    [Flags]
    public enum MessageAttributes
    {
        /// <summary>Neither background nor speaker.</summary>
        MAINMES_TRANSPARENT = 1,
        /// <summary>A hint, which looks like one.</summary>
        MAINMES_SMARTFONT = 2,
        MAINMES_NO_FLIP = 4,
        MAINMES_CENTER = 8,
        MAINMES_FASTOPEN = 16,
        MAINMES_FASTMES = 32,
        /// <summary>A choice closes without animation.</summary>
        MAINMES_FASTCLOSE = 64,
        MAINMES_SYSMES = 128,
        MAINMES_SIZE = 256,
        MAINMES_HALF_TRANS = 512,
        /// <summary>
        /// The four corners are numbers in a field of three bits, not single flags. RB is 3
        /// &lt;&lt; 10 = 3072, which holds the bits of both RT (1024) and LT (2048), so Has would
        /// find RT in it too. Compare the whole of FaceCorner instead.
        /// </summary>
        MAINMES_FACE_RT = 1 << MAINMES_FACE_SHIFT,
        MAINMES_FACE_LT = 2 << MAINMES_FACE_SHIFT,
        MAINMES_FACE_RB = 3 << MAINMES_FACE_SHIFT,
        MAINMES_FACE_LB = 4 << MAINMES_FACE_SHIFT,
        MAINMES_LINK = 8192,
        MAINMES_NOSOUND = 16384,
        /// <summary>The window hangs by its upper right corner.</summary>
        MAINMES_RIGHT = 32768,
    }

    public const int MAINMES_FACE_SHIFT = 10;
    /// <summary>
    /// Applied after shifting: 7 &lt;&lt; 10 = 7168 covers bits 10 to 12, just below MAINMES_LINK.
    /// </summary>
    public const int MAINMES_FACE_MASK = 7;

    /// <summary>The ids of the messages that are not shown like the others.</summary>
    public static class MessageTag
    {
        public const int ReadyText = -1;
        public const int MES_FESTA_DIARY_END = 2;
        public const int MES_FESTA_DIARY_END_XXX = 4;
        public const int MES_ZibLetter_006 = 5;
        public const int MES_ZibLetter_008 = 7;
        public const int MES_ZibGetLetter_Family = 12;
        public const int MES_ZibGetLetter_Friend = 13;
        public const int MES_ZibGetLetter_Normal = 14;
        public const int MES_LocationTitle_01 = 17;
        public const int MES_LastQuestionMin = 19;
        /// <summary>
        /// Lies within the question range of 19 to 139, so the id alone doesn't tell them apart;
        /// MessageKind also checks the script.
        /// </summary>
        public const int MES_LocationTitle_01_Lava = 30;
        public const int MES_LastQuestionMax = 139;
        public const int MSG_NaeviWaitSelect = 302;
        public const int MES_DIARY_0301 = 309;
        public const int MES_HELP_XTAL_FIRE = 326;
        public const int MES_HELP_XTAL_ICE = 327;
        public const int MES_HELP_XTAL_EARTH = 328;
        public const int MES_HELP_XTAL_WIND = 329;
        /// <summary>
        /// Ends the range that IsWorldMapMessage tests from MES_HELP_XTAL_FIRE on; 335 lies outside
        /// it and is tested by itself.
        /// </summary>
        public const int MES_HELP_XTAL_ERROR = 330;
        public const int MES_HELP_XTAL_SPECIAL = 335;
        public const int MES_PleaseSetCommandListMulti = 1100;
        public const int MES_PleaseSetCommandListSingle = 1101;
        public const int MES_Telepo = 1102;
        public const int MES_LocationName = 1103;
    }

    public enum WindowBackground
    {
        HALF_TRANSPARENT,
        PLAYER_INPUT,
        NAEVI_WAIT,
        HINT,
    }
}
