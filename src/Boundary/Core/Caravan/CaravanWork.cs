using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>One caravan member, in the memory of the core.</summary>
[StructLayout(LayoutKind.Explicit, Size = 45664)]
public struct CaravanWork
{
    [FieldOffset(0)] public CGObjWork m_base;
    [FieldOffset(184)] public int m_wuz; // money
    [FieldOffset(188)] public Array4<short> m_equipPos_array; // item ids
    [FieldOffset(196)] public ushort m_numItem; // kinds held
    [FieldOffset(198)] public Array1100<short> m_item_array; // by item number: -1 none, else the count
    [FieldOffset(2398)] public Array8<short> m_comlist_array; // item ids in the command slots
    [FieldOffset(2414)] public Array8<short> m_UniteComList_array; // combined commands
    [FieldOffset(2430)] public short m_idxComList; // selected slot
    [FieldOffset(2432)] public short m_currentWeaponIdxComList; // slot of the current weapon
    [FieldOffset(2434)] public short m_commandA; // commands on the two action buttons
    [FieldOffset(2436)] public short m_commandB;
    [FieldOffset(2438)] public short padding1_array;
    [FieldOffset(2440)] public CBackup m_backup;
    [FieldOffset(4696)] public int m_bUse; // non-zero: the member exists
    [FieldOffset(4700)] public int m_birthday;
    [FieldOffset(4704)] public int m_job; // 0 to 7
    [FieldOffset(4708)] public int m_boostBit;
    [FieldOffset(4712)] public int m_idxParty; // party seat
    [FieldOffset(4716)] public Array8<ushort> m_food_array; // favourite foods
    [FieldOffset(4732)] public ushort m_exp;
    [FieldOffset(4734)] public Array17<byte> m_name_array; // core encoding, zero-terminated
    [FieldOffset(4751)] public byte paddingAfterName;
    [FieldOffset(4752)] public ushort m_offense; // attack
    [FieldOffset(4754)] public ushort m_numMemory; // memories collected
    [FieldOffset(4756)] public ushort m_family; // tribe, 0 to 3
    [FieldOffset(4758)] public ushort m_sex; // 0 or 1
    [FieldOffset(4760)] public ushort m_hair;
    [FieldOffset(4762)] public ushort m_carryItem; // item carried over the head
    [FieldOffset(4764)] public int m_numLetter;
    [FieldOffset(4768)] public Array999<CLetterWork> m_letter_array;
    [FieldOffset(44728)] public int m_linkMask;
    [FieldOffset(44732)] public int m_bLinkMaskSended;
    [FieldOffset(44736)] public Array256<byte> m_evtFlag_array;
    [FieldOffset(44992)] public Array256<short> m_evtWord_array;
    [FieldOffset(45504)] public byte m_bonus; // bonus condition of the stage
    [FieldOffset(45505)] public byte m_isOdekake; // out visiting
    [FieldOffset(45506)] public byte m_isGuest; // another player's
    [FieldOffset(45507)] public byte paddingAfterIsGuest;
    [FieldOffset(45508)] public short m_numOrgComList;
    [FieldOffset(45510)] public short m_numComList;
    [FieldOffset(45512)] public Vector3 m_posTargetCursor;
    [FieldOffset(45524)] public Vector3 m_nrmTargetCursor;
    [FieldOffset(45536)] public CBonusCounter m_bonusCounter;
    [FieldOffset(45552)] public int m_foodCounter;
    [FieldOffset(45556)] public int m_lastFoodItem;
    [FieldOffset(45560)] public CBoost m_boost;
    [FieldOffset(45568)] public CShopData m_shopData;
    [FieldOffset(45624)] public ushort m_strLink;
    [FieldOffset(45626)] public ushort m_iqLink;
    [FieldOffset(45628)] public ushort m_vitLink;
    [FieldOffset(45630)] public byte m_SetCharaDataIdFlg;
    [FieldOffset(45631)] public byte paddingAfterIdFlg;
    [FieldOffset(45632)] public uint m_CharaDataId;
    [FieldOffset(45636)] public uint m_OdekakeDataId;
    [FieldOffset(45640)] public ulong m_OdekakeMcFormatId;
    [FieldOffset(45648)] public int m_carryId; // CarryItemType, 0 nothing
    [FieldOffset(45652)] public ushort m_voiceType;
    [FieldOffset(45654)] public ushort m_model_VAL; // imitation look, 0 none
    [FieldOffset(45656)] public ushort m_tex_VAL;
    [FieldOffset(45658)] public ushort m_anim_VAL;
    [FieldOffset(45660)] public ushort m_voiceType_VAL;
    [FieldOffset(45662)] public ushort m_combiCounter;
}
