/*
 * Pins the size and one field offset of each record shared with the core, because a slip would
 * make the two sides read different bytes without any error.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Velmor.Boundary.Core;

namespace Velmor.Boundary.Tests;

public class RecordLayoutTests
{
    // One telling field for each record that crosses: the last, or the one after the place where a slip would show.
    [Theory]
    [InlineData(typeof(SharedParam), 232, "m_remote", 228)]
    [InlineData(typeof(PadStatusParam), 112, "m_substickY", 108)]
    [InlineData(typeof(StartAnimationParam), 40, "speed", 32)]
    [InlineData(typeof(ChangeScriptParam), 264, "stageId", 260)]
    [InlineData(typeof(SetDropItemsParam), 768, "table", 0)]
    [InlineData(typeof(CaravanWork), 45664, "m_combiCounter", 45662)]
    [InlineData(typeof(CGameWork), 6184, "m_ItemStorage", 5180)]
    [InlineData(typeof(CRomItemWork), 72, "m_se", 56)]
    [InlineData(typeof(OrvelParmanentParam), 1256, "m_bitSpawn", 1184)]
    [InlineData(typeof(LoadCaravanParam), 36, "m_monomane", 32)]
    [InlineData(typeof(ItemStorageParam), 2228, "currentWeaponIdxComList", 2226)]
    [InlineData(typeof(MessageInfo), 48, "tag", 40)]
    [InlineData(typeof(CylinderHitInfo), 52, "handle", 48)]
    [InlineData(typeof(ScreenFadeParam), 48, "alpha2", 47)]
    [InlineData(typeof(EffectUpdateParam), 64, "items", 56)]
    [InlineData(typeof(LoadModelParam), 64, "animPtr", 56)]
    [InlineData(typeof(CombinationHintParam), 16, "itemPtr", 8)]
    public void Records_lie_as_the_core_expects(Type record, int size, string field, int offset)
    {
        // This is the size in managed memory; the marshalled size can differ, for instance where a
        // bool counts as four bytes. For a field at offset 0, such as table, the size is what
        // shows a slip.
        Assert.Equal(size, RuntimeHelpers.SizeOf(record.TypeHandle));
        // GetField finds public fields alone and Single throws where no offset is declared, so a
        // renamed or hidden field fails here too.
        Assert.Equal(offset, record.GetField(field)!.GetCustomAttributes(false).OfType<FieldOffsetAttribute>().Single().Value);
    }
}
