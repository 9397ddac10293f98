using Velmor.Engine;

namespace Velmor.Game.Actors;

// Weapon and shield are models of their own, which are drawn as their holder is.
partial class ObjectAdapter
{
    readonly Weapon?[] weaponRefs = new Weapon?[(int)ArmType.Max];

    public enum ArmType
    {
        Weapon,
        Shield,
        Max,
    }

    public void SetArms(bool isWeapon, Weapon? model)
    {
        weaponRefs[(int)(isWeapon ? ArmType.Weapon : ArmType.Shield)] = model;
        // What is taken in hand in the middle of a fade missed its beginning.
        if (isTranslucent) model?.ObjAdapter.SetShader();
        model?.ObjAdapter.UpdateShadowCastMode(castShadow);
    }

    public Weapon? GetArm(int slot) => weaponRefs[slot].OrNull();

    public Weapon? GetWeapon() => GetArm((int)ArmType.Weapon);

    public Weapon? GetShield() => GetArm((int)ArmType.Shield);

    public void UpdateWeaponDrawStatus(bool isDraw, float alpha, float flash)
    {
        foreach (var arm in weaponRefs) arm.OrNull()?.SetDrawStatus(isDraw, alpha, flash);
    }
}
