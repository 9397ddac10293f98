using System.Text.Json.Serialization;
using Velmor.Game.Session;
using Velmor.Net.Services;

namespace Velmor.Game.Web;

/// <summary>A player's profile at the web service.</summary>
public sealed class UserProfileData : IJsonOnDeserialized
{
    public string user_id = "";
    public string name = "";
    public string account_name = "";
    public string character_name = "";
    public string platform_hash = "";

    /// <summary>The status bits that <see cref="UserManager"/> reads.</summary>
    public int attribute;

    public int comment_id;
    public int imitation_id;

    /// <summary>Tribe and gender of the player's member, from 1.</summary>
    public int rom_id;

    public int tex_id;
    public int attack;
    public int magic;
    public int defense;
    public int year;
    public int multi_count;
    public int moral_rate;

    /// <summary>0 outside a room.</summary>
    public long room_id;

    /// <summary>When the user may enter rooms again.</summary>
    public string last_penalty_date = "";

    public string last_login_date = "";

    void IJsonOnDeserialized.OnDeserialized()
    {
        name = WrittenName.Clean(name);
        account_name = WrittenName.Clean(account_name);
        character_name = WrittenName.Clean(character_name);
    }

    /// <summary>Takes every field, in place: others hold this profile.</summary>
    public void Update(UserProfileData user)
    {
        foreach (var field in typeof(UserProfileData).GetFields()) field.SetValue(this, field.GetValue(user));
    }

    /// <summary>Takes what a member of a room tells of himself. Meeting him counts as his last login.</summary>
    public void Update(UserProperty user)
    {
        if (string.IsNullOrEmpty(user_id)) user_id = UserManager.IdFormat(user.user_id);
        name = user.user_name;
        account_name = user.user_account;
        character_name = user.player_name;
        platform_hash = user.platform;
        comment_id = user.comment_id;
        year = user.year;
        imitation_id = user.imitation_id;
        rom_id = user.rom_id;
        tex_id = user.tex_id;
        attack = user.attack;
        magic = user.magic;
        defense = user.defense;
        multi_count = user.multi_count;
        moral_rate = user.moral_rate;
        last_login_date = ServiceTime.Write(NetworkManager.ServerTime);
    }
}
