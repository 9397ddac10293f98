using Velmor.Boundary.Core;

namespace Velmor.Game.Save;

/// <summary>The state of the world, between the core's game work and a whole record.</summary>
static class WorldCopy
{
    public static void ToCore(GameDat game, ref CGameWork work)
    {
        Fill(work.m_village_top, game.Village);
        Fill(work.m_player_top, game.Player);
        Fill(work.m_clear_top, game.Clear);
        Fill(work.m_water_top, game.Water);
        Fill(work.m_areaUnlockFlag, game.AreaUnlockFlag);
        Fill(work.m_like_top, game.Like);
        Fill(work.m_evtFlag_top, game.EvtFlag);
        Fill(work.m_evtWord_top, game.EvtWord);
        Fill(work.m_ItemStorage, game.ItemStorage);
        work.m_year = game.Year;
        work.m_mana = game.Mana;
        work.m_location = game.Location;
        work.m_playTime = game.PlayTime;
        work.m_xtalAttrib = game.XtalAttrib;
        work.m_McFormatId = game.McFormatId;
        work.m_DataId = game.DataId;
        work.m_SetDataIdFlg = game.SetDataIdFlg;
        work.m_workConst.m_bMark = game.PcMark;
    }

    public static void ToRecord(ref CGameWork work, GameDat game)
    {
        work.m_village_top[..].CopyTo(game.Village);
        work.m_player_top[..].CopyTo(game.Player);
        work.m_clear_top[..].CopyTo(game.Clear);
        work.m_water_top[..].CopyTo(game.Water);
        work.m_areaUnlockFlag[..].CopyTo(game.AreaUnlockFlag);
        work.m_like_top[..].CopyTo(game.Like);
        work.m_evtFlag_top[..].CopyTo(game.EvtFlag);
        work.m_evtWord_top[..].CopyTo(game.EvtWord);
        work.m_ItemStorage[..].CopyTo(game.ItemStorage);
        game.Year = work.m_year;
        game.Mana = work.m_mana;
        game.Location = work.m_location;
        game.PlayTime = work.m_playTime;
        game.XtalAttrib = work.m_xtalAttrib;
        game.McFormatId = work.m_McFormatId;
        game.DataId = work.m_DataId;
        game.SetDataIdFlg = work.m_SetDataIdFlg;
        game.PcMark = work.m_workConst.m_bMark;
    }

    /// <summary>A stored table may be longer than the core's; the rest is left out.</summary>
    public static void Fill<T>(Span<T> table, T[]? stored) => stored.AsSpan(0, table.Length).CopyTo(table);
}
