using Velmor.Boundary.Core;
using static Velmor.Game.Save.SaveDataConst;
using static Velmor.Game.Save.WorldCopy;

namespace Velmor.Game.Save;

/// <summary>One caravan member, between the core's work block and a whole record.</summary>
static class MemberCopy
{
    public static void ToCore(CaravanDat member, ref CaravanWork work)
    {
        Fill(work.m_name_array, member.Name);
        work.m_base.m_model = member.Model;
        work.m_base.m_tex = member.Tex;
        work.m_base.m_anim = member.Anim;
        work.m_base.m_hpMax = member.HpMax;
        work.m_base.m_hpNow = member.HpNow;
        work.m_base.m_str = member.Str;
        work.m_base.m_iq = member.Iq;
        work.m_base.m_vit = member.Vit;
        work.m_base.m_romno = member.RomNo;
        work.m_bUse = member.Use;
        work.m_idxParty = member.IdxParty;
        work.m_birthday = member.Birthday;
        work.m_job = member.Job;
        work.m_exp = member.Exp;
        work.m_offense = member.Offense;
        work.m_family = member.Family;
        work.m_sex = member.Sex;
        work.m_hair = member.Hair;
        work.m_isOdekake = member.Odekake;
        work.m_isGuest = member.Guest;
        work.m_SetCharaDataIdFlg = member.SetCharaDataIdFlg;
        work.m_CharaDataId = member.CharaDataId;
        work.m_OdekakeMcFormatId = member.OdekakeMcFormatId;
        work.m_OdekakeDataId = member.OdekakeDataId;
        work.m_voiceType = member.m_voiceType;
        work.m_model_VAL = member.m_ImitationModel;
        work.m_tex_VAL = member.m_ImitationTex;
        work.m_anim_VAL = member.m_ImitationAnim;
        work.m_voiceType_VAL = member.m_ImitationVoice;

        Fill(work.m_equipPos_array, member.EquipPos);
        Fill(work.m_item_array, member.Item);
        Fill(work.m_comlist_array, member.CmdList);
        Fill(work.m_UniteComList_array, member.UniteCmdList);
        work.m_numItem = member.NumItem;
        work.m_wuz = member.Wuz;
        for (var i = 0; i < FoodCount; i++) work.m_food_array[i] = member.Food![i];

        Fill(work.m_evtFlag_array, member.EvtFlag);
        Fill(work.m_evtWord_array, member.EvtWord);
        work.m_numLetter = member.NumLetter;
        work.m_numMemory = member.NumMemory;
        for (var i = 0; i < LetterCount; i++) ToCore(member.Letter![i]!, ref work.m_letter_array[i]);

        work.m_bonus = member.Bonus;
        work.m_bonusCounter.m_cntKillMonster = member.BonusCounter_CntKillMonster;
        work.m_bonusCounter.m_cntGetItem = member.BonusCounter_CntGetItem;
        work.m_bonusCounter.m_cntDie = member.BonusCounter_CntDie;
        work.m_bonusCounter.m_cntBonusUp = member.BonusCounter_CntBonusUp;
        work.m_bonusCounter.m_cntBonusDown = member.BonusCounter_CntBonusDown;
    }

    public static void ToRecord(ref CaravanWork work, CaravanDat member, bool withBonus)
    {
        work.m_name_array[..].CopyTo(member.Name);
        member.Model = work.m_base.m_model;
        member.Tex = work.m_base.m_tex;
        member.Anim = work.m_base.m_anim;
        member.HpMax = work.m_base.m_hpMax;
        member.HpNow = work.m_base.m_hpNow;
        member.Str = work.m_base.m_str;
        member.Iq = work.m_base.m_iq;
        member.Vit = work.m_base.m_vit;
        member.RomNo = work.m_base.m_romno;
        member.Use = work.m_bUse;
        member.IdxParty = work.m_idxParty;
        member.Birthday = work.m_birthday;
        member.Job = work.m_job;
        member.Exp = work.m_exp;
        member.Offense = work.m_offense;
        member.Family = work.m_family;
        member.Sex = work.m_sex;
        member.Hair = work.m_hair;
        member.Odekake = work.m_isOdekake;
        member.Guest = work.m_isGuest;
        member.SetCharaDataIdFlg = work.m_SetCharaDataIdFlg;
        member.CharaDataId = work.m_CharaDataId;
        member.OdekakeMcFormatId = work.m_OdekakeMcFormatId;
        member.OdekakeDataId = work.m_OdekakeDataId;
        member.m_voiceType = work.m_voiceType;
        member.m_ImitationModel = work.m_model_VAL;
        member.m_ImitationTex = work.m_tex_VAL;
        member.m_ImitationAnim = work.m_anim_VAL;
        member.m_ImitationVoice = work.m_voiceType_VAL;
        BelongingsToRecord(ref work, member);
        StoryToRecord(ref work, member);
        if (withBonus) BonusToRecord(ref work, member);
    }

    /// <summary>What a member brings home from any co-op stage.</summary>
    public static void BelongingsToRecord(ref CaravanWork work, CaravanDat member)
    {
        work.m_equipPos_array[..].CopyTo(member.EquipPos);
        work.m_item_array[..].CopyTo(member.Item);
        work.m_comlist_array[..].CopyTo(member.CmdList);
        work.m_UniteComList_array[..].CopyTo(member.UniteCmdList);
        member.NumItem = work.m_numItem;
        member.Wuz = work.m_wuz;
        for (var i = 0; i < FoodCount; i++) member.Food![i] = (byte)work.m_food_array[i];
        // A gift is saved with the letter that brought it, so that it doesn't come twice.
        member.NumLetter = work.m_numLetter;
        for (var i = 0; i < LetterCount; i++) ToRecord(ref work.m_letter_array[i], member.Letter![i]!);
    }

    /// <summary>What goes on only in the member's own world.</summary>
    public static void StoryToRecord(ref CaravanWork work, CaravanDat member)
    {
        work.m_evtFlag_array[..].CopyTo(member.EvtFlag);
        work.m_evtWord_array[..].CopyTo(member.EvtWord);
        member.NumMemory = work.m_numMemory;
    }

    static void BonusToRecord(ref CaravanWork work, CaravanDat member)
    {
        member.Bonus = work.m_bonus;
        member.BonusCounter_CntKillMonster = work.m_bonusCounter.m_cntKillMonster;
        member.BonusCounter_CntGetItem = work.m_bonusCounter.m_cntGetItem;
        member.BonusCounter_CntDie = work.m_bonusCounter.m_cntDie;
        member.BonusCounter_CntBonusUp = work.m_bonusCounter.m_cntBonusUp;
        member.BonusCounter_CntBonusDown = work.m_bonusCounter.m_cntBonusDown;
    }

    static void ToCore(LetterDat letter, ref CLetterWork work)
    {
        work.m_flags = letter.m_flags;
        work.m_replyFlags = letter.m_replyFlags;
        work.m_bSentWuz = letter.m_bSentWuz;
        work.m_sentItem = letter.m_sentItem;
        work.m_response = letter.m_response;
        work.m_item_EXT = letter.m_item_EXT;
        work.m_sentItem_EXT = letter.m_sentItem_EXT;
        work.m_mesValue_array[0] = letter.m_mesValue_array_00;
        work.m_mesValue_array[1] = letter.m_mesValue_array_01;
        work.m_mesValue_array[2] = letter.m_mesValue_array_02;
        work.m_mesValue_array[3] = letter.m_mesValue_array_03;
    }

    static void ToRecord(ref CLetterWork work, LetterDat letter)
    {
        letter.m_flags = work.m_flags;
        letter.m_replyFlags = work.m_replyFlags;
        letter.m_bSentWuz = work.m_bSentWuz;
        letter.m_sentItem = work.m_sentItem;
        letter.m_response = work.m_response;
        letter.m_item_EXT = work.m_item_EXT;
        letter.m_sentItem_EXT = work.m_sentItem_EXT;
        letter.m_mesValue_array_00 = work.m_mesValue_array[0];
        letter.m_mesValue_array_01 = work.m_mesValue_array[1];
        letter.m_mesValue_array_02 = work.m_mesValue_array[2];
        letter.m_mesValue_array_03 = work.m_mesValue_array[3];
    }
}
