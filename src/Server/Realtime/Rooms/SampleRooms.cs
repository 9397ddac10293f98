/*
 * Fills a room server with a fixed set of made-up rooms, each with its owner as the sole member.
 * AddTo reads the clock once and passes each row to Add, which builds the profile, the room and
 * the member, and only then enters the room in the server's table. One profile object is
 * serialized both into the room's properties and into the member's own, so the two agree.
 */
using System.Text.Json;
using Velmor.Net.Client.Core;
using Velmor.Net.Client.Rooms;

namespace Velmor.Server.Realtime.Rooms;

/// <summary>Rooms of invented owners. They fill the room list; nobody is there to let a guest into their game.</summary>
static class SampleRooms
{
    /// <summary>
    /// Arguments go by position, and the last three are all integers, so swapping level, comment
    /// and skill still compiles.
    /// </summary>
    static readonly Sample[] Rows =
    [
        // Owner, his caravan member and its model, stage, its script and place, level, comment, skill
        new("Tamsin", "Wren", 2, 23, "river", 0, "Teasel Weir", 0, 1, 10),
        new("Oswin", "Bram", 3, 24, "gob", 1, "Copper Gate", 0, 2, 20),
        new("Ilka", "Fenn", 5, 3, "mine", 2, "Kettle Quarry", 1, 3, 30),
        new("Corvo", "Sorrel", 8, 16, "kinoko", 3, "Amberleaf Dell", 2, 0, 40),
    ];

    public static void AddTo(RoomServer server, TimeProvider time)
    {
        var now = time.GetUtcNow().ToUnixTimeSeconds();
        // The number comes from the row's index: the third row, Ilka's, gets 900_003. Inserting a
        // row renumbers those below it.
        for (var i = 0; i < Rows.Length; i++) Add(server, Rows[i], 900_001 + i, now);
    }

    static void Add(RoomServer server, Sample sample, int number, long now)
    {
        var profile = MakeProfile(sample, number);
        // For Ilka's row the owner's uid is -900_003, stringKey is "mine_0", key3 is 30 and key4
        // is 3.
        var room = new Room(server, new CustomizableMatchRoom
        {
            primaryKey = server.Directory.NextId(),
            ownerUid = new SharedUID { id = -number },
            name = sample.PlaceName,
            capacity = 4,
            isJoinable = true,
            stringKey = sample.Script + "_0",
            key2 = sample.Level,
            key3 = sample.Stage * 10,
            key4 = sample.Stage,
            key5 = number,
            key6 = 1,
            key7 = sample.Skill,
            key8 = 4,
            properties = MakeProperties(sample, number, profile, now),
        });
        // Comes after the room because it takes the room's key and owner uid from its model.
        room.Add(new Member(null, room, new CustomizableMatchRoomMember
        {
            primaryKey = server.Directory.NextId(),
            roomId = room.Model.primaryKey,
            uid = room.Model.ownerUid,
            name = sample.Owner,
            properties = new() { ["user_info"] = JsonSerializer.Serialize(profile) },
        }));
        server.Rooms.Add(room.Model.primaryKey, room);
    }

    /// <summary>
    /// Values are boxed, so each literal fixes the type that is stored: 0 is an int, 0L a long, 0f
    /// a float. Nested data goes in as JSON text, not as objects.
    /// </summary>
    static Dictionary<string, object?> MakeProperties(Sample sample, int number, object profile, long now)
    {
        const string Nobody = "{\"target\":[]}";
        // One profile and three of these make four entries, as many as the room's capacity; change
        // them together.
        var emptySeat = new { user_id = 0 };
        return new()
        {
            ["room_owner"] = JsonSerializer.Serialize(profile),
            ["reserve_time"] = 0,
            ["start_boss_battle_time"] = 0f,
            ["start_battle_time"] = 0f,
            ["open_room_time"] = 0L,
            ["reserve_users"] = Nobody,
            ["block_list"] = Nobody,
            ["platform_mask"] = 0,
            ["closed_platform"] = 0,
            ["current_member"] = JsonSerializer.Serialize(new { members = new[] { profile, emptySeat, emptySeat, emptySeat } }),
            ["room_id"] = (long)number,
            ["comment_id"] = sample.Comment,
            ["stage_index"] = sample.Place,
            ["room_log"] = JsonSerializer.Serialize(new
            {
                id = number,
                open_time = now,
                close_time = now,
                users = new[] { new { user_id = number, platform_id = -1, join_time = now, leave_time = now } },
            }),
            ["easy_create"] = 0,
            ["room_mana"] = 0,
        };
    }

    /// <summary>
    /// Typed as object so that it can share an array with the empty seats; the serializer goes by
    /// the runtime type and still writes all of its properties.
    /// </summary>
    static object MakeProfile(Sample sample, int number) => new
    {
        user_id = number,
        user_name = sample.Owner,
        player_name = sample.Character,
        user_account = sample.Owner,
        platform = "",
        comment_id = sample.Comment,
        year = 1,
        imitation_id = 0,
        rom_id = sample.Look,
        tex_id = 0,
        attack = 10,
        magic = 10,
        defense = 10,
        multi_count = 1,
        moral_rate = sample.Skill,
        match_type = 2,
        end_time = 0,
        closed_flag = 0,
        black_list = Array.Empty<long>(),
    };

    sealed record Sample(
        string Owner, string Character, int Look, int Stage, string Script, int Place, string PlaceName, int Level, int Comment,
        int Skill);
}
