namespace Velmor.Game.Text;

/// <summary>What the buttons do in the field.</summary>
public enum HUDText
{
    NONE = -1,
    Command_Carry = 0,
    Command_Drop = 1,
    Command_Open = 2,
    Command_Throw_Water = 3,
    Command_Throw_Oil = 4,
    Command_Read = 5,
    Command_Talk = 6,
    Command_Teleport = 7,
    Command_Pick_Up = 8,
    Command_Examine = 9,
    Command_Prepare = 10,
    Command_End = 11,
    Command_Cant_Pick_Up = 12,
    Special_Attack = 13,
    Bonus_Text = 14,
    Attack = 15,
    Defend = 16,
    Fire_Sword = 17,
    Frost_Sword = 18,
    Thunder_Sword = 19,
    Command_Tewofuru = 20,
    StandBy_Question = 21,
    StandBy_Ready = 22,
    StandBy_Go = 23,
    StandBy_Waiting = 24,
    Fallen = 25,
    MAX = 26,
}
