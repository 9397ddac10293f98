using Velmor.Engine;

namespace Velmor.Game.Caravan;

partial class DiaryController
{
    /// <summary>An entry as the core reports it. Its page's text shows the three values.</summary>
    /// <param name="msg">The page's number.</param>
    public readonly record struct DiaryInfo(int msg, int year, int val1, int val2)
    {
        public string name { get; } = GetEntryName(msg);

        /// <summary>It has a scene to play again.</summary>
        public bool hasEvent => GetEventForDiaryEntry(msg).cftFile.Length > 0;

        public override string ToString() =>
            $"<color=red>[DiaryInfo]</color> name:{name} year:{year} val1:{val1} val2:{val2} hasEvent:{hasEvent} msg:{msg}";
    }

    /// <summary>The picture and the people of a page.</summary>
    public sealed class DiaryEntryMasterData
    {
        public const int CharacterSlots = 5;

        [Setting] public int episodeID;

        /// <summary>The page's number less <see cref="KeyOffset"/>.</summary>
        [Setting] public int entryID;

        [Setting] public int entryImageID;
        [Setting] public CharaDataSet?[] characters = new CharaDataSet?[CharacterSlots];

        public sealed class CharaDataSet
        {
            /// <summary>Negative hides the character.</summary>
            [Setting] public int ModelNo;

            /// <summary>Also the number of the portrait; negative leaves the slot empty.</summary>
            [Setting] public int NameID;

            [Setting] public int IntroductionID;

            [Setting] int family;

            /// <summary>N for a person, F for an animal, C for a member.</summary>
            public char ModelPref { get => (char)family; set => family = value; }
        }
    }
}
