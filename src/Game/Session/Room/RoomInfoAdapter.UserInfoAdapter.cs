using Velmor.Game.Web;
using Velmor.Net.Services;

namespace Velmor.Game.Session;

partial class RoomInfoAdapter
{
    /// <summary>A profile as screens show it.</summary>
    public sealed class UserInfoAdapter(UserProperty user)
    {
        /// <summary>From member properties that have an entry for each value.</summary>
        public UserInfoAdapter(IReadOnlyDictionary<string, object?> flat) : this(new UserProperty
        {
            user_id = flat.GetValueOrDefault("user_id") as long? ?? 0,
            platform = flat.GetValueOrDefault("platform") as string ?? "",
            user_name = WrittenName.Clean(flat.GetValueOrDefault("user_name") as string),
            user_account = WrittenName.Clean(flat.GetValueOrDefault("user_account") as string),
            year = flat.GetValueOrDefault("year") as int? ?? 0,
            rom_id = flat.GetValueOrDefault("rom_id") as int? ?? 0,
            tex_id = flat.GetValueOrDefault("tex_id") as int? ?? 0,
        })
        {
        }

        public string UserId { get; set; } = UserManager.IdFormat(user.user_id);

        public string PlayerName { get; set; } = user.user_name;

        public string CharacterName { get; set; } = user.player_name;

        public string AccountName { get; set; } = user.user_account;

        public IPlatformType PlatformType { get; set; } = user.DecodePlatform();

        public int Year { get; set; } = user.year;

        public int MultiCount { get; set; } = user.multi_count;

        public int CommentId { get; set; } = user.comment_id;

        public int ImitationId { get; set; } = user.imitation_id;

        public int RomId { get; set; } = user.rom_id;

        public int TexId { get; set; } = user.tex_id;

        public int Attack { get; set; } = user.attack;

        public int Magic { get; set; } = user.magic;

        public int Defense { get; set; } = user.defense;
    }
}
