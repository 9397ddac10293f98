/*
 * Maps page keys to the scenes that replay them. Each row names a scene once with all its keys,
 * and SelectMany spreads it into one pair per key, so a key may stand in only one row. A key is
 * the page's number less KeyOffset: page 56 has key 54 and plays kai_wep_4. GetEventForDiaryEntry
 * first folds the monster pages onto 132 to 134, so keys 130 to 132 serve them all: page 138 is of
 * kind 0, becomes 132 and plays kai_cas_3.
 */
using System.Collections.Frozen;

namespace Velmor.Game.Caravan;

// The scenes that pages can play again.
partial class DiaryController
{
    /// <summary>By a page's key: see <see cref="GetEventForDiaryEntry"/>.</summary>
    public static readonly FrozenDictionary<int, EventInfo> DiaryEventPairs = new (EventInfo Scene, int[] Keys)[]
    {
        (new("stg008map001", "thief_1", -1), [11]),
        (new("stg034map000", "kai_wep_0", 142), [50]),
        (new("stg034map002", "kai_wep_2", 142), [52]),
        (new("stg034map002", "kai_wep_3", 142), [53]),
        (new("stg034map001", "kai_wep_4", 142), [54, 55, 56, 57]),
        (new("stg034map002", "kai_cas_0", 142), [58]),
        (new("stg034map001", "kai_cas_1", 142), [59]),
        (new("stg034map001", "kai_cas_2", 142), [60]),
        (new("stg034map000", "kai_cas_3", 142), [61, 130]),
        (new("stg034map001", "kai_cas_4", 142), [62]),
        (new("stg034map002", "kai_cas_5", 142), [63, 64]),
        (new("stg034map000", "kai_cas_6", 142), [65, 66, 67]),
        (new("stg034map000", "kai_fam_0", 142), [68]),
        (new("stg034map000", "kai_fam_1", 142), [69, 70]),
        (new("stg034map002", "kai_fam_2", 142), [71, 72]),
        (new("stg034map001", "kai_fam_3", 142), [73, 74, 75, 76]),
        (new("stg034map002", "kai_thi_0", 142), [77, 78]),
        (new("stg034map001", "kai_thi_1", 142), [79]),
        (new("stg034map002", "kai_thi_2", 142), [80, 81, 82]),
        (new("stg034map000", "kai_thi_3", 142), [83, 84, 85]),
        (new("stg034map001", "kai_mag_0", 142), [86, 87, 88]),
        (new("stg034map002", "kai_mag_1", 142), [90, 131]),
        (new("stg034map001", "kai_mag_2", 142), [91, 92]),
        (new("stg034map000", "kai_mag_3", 142), [93, 94, 95]),
        (new("stg034map002", "kai_mag_4", 142), [96]),
        (new("stg034map001", "kai_brm_0", 141), [97, 98]),
        (new("stg034map001", "kai_brm_1", 141), [99]),
        (new("stg034map001", "kai_brm_2", 141), [100, 115]),
        (new("stg034map001", "kai_brm_3", 141), [101]),
        (new("stg034map001", "kai_brm_4", 141), [102, 103]),
        (new("stg034map002", "kai_bla_0", 142), [104]),
        (new("stg034map000", "kai_bla_1", 143), [105]),
        (new("stg034map001", "kai_bla_2", 141), [106]),
        (new("stg034map002", "kai_bla_3", 142), [107]),
        (new("stg034map000", "kai_bla_4", 143), [108]),
        (new("stg034map001", "kai_bla_5", 143), [109]),
        (new("stg034map002", "kai_xxx_0", 142), [110, 116]),
        (new("stg034map000", "kai_xxx_1", 142), [111, 117]),
        (new("stg034map001", "kai_xxx_2", 142), [112]),
        (new("stg034map002", "kai_xxx_3", 142), [113]),
        (new("stg034map001", "kai_xxx_4", 142), [114, 118]),
        (new("stg034map000", "kai_wep_1", 142), [132]),
        (new("stg005map000", "castle_1", 0), [287]),
        (new("stg034map001", "kai_wep_5", 0), [288]),
    }.SelectMany(row => row.Keys, (row, key) => (key, row.Scene)).ToFrozenDictionary(pair => pair.key, pair => pair.Scene);

    /// <param name="cftFile">The script that plays it.</param>
    /// <param name="soundID">Its music.</param>
    public sealed record EventInfo(string mapID, string cftFile, int soundID)
    {
        /// <summary>
        /// Differs from 0, which the rows of keys 287 and 288 carry; the row of key 11 has this
        /// value.
        /// </summary>
        public const int NoMusic = -1;

        /// <summary>
        /// Stands in for null when a page has no scene, so callers can read its fields without a
        /// check. DiaryInfo.hasEvent knows it by the empty cftFile, which is why a row in the table
        /// needs a script name to count as a scene.
        /// </summary>
        public static readonly EventInfo Empty = new("", "", NoMusic);
    }
}
