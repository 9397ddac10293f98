/*
 * Mirrors one effect record that lies in the core's memory. ParseFrom keeps the address and copies
 * most fields; after that the properties and the Raw methods go through the address for present
 * values. IsReused compares the copied ids with the present ones, which tells whether the memory
 * still belongs to the same effect. Whatever reads through the address needs ParseFrom first, as
 * only IsNullPointer tests for null.
 */
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;

namespace Velmor.Game.Effects;

partial class EffectProxy
{
    /// <summary>
    /// A view of the core's record of a running effect. Its fields are copies from the moment of parsing, or of the last reading;
    /// its properties read the core's memory as it is now.
    /// </summary>
    public unsafe struct progMngSt
    {
        public int pdtno, startFrame, totalFrame, time, m_slot, isDraw, m_hGObject, m_hTgtGObject;
        /// <summary>
        /// ParseFrom does not fill these four; each holds its former value until the property of
        /// the same name is read.
        /// </summary>
        public Vector3 parLoc, parAng, parScl, itemScl;
        public Color parCol;
        public byte m_show;
        public sbyte m_BindShow, bind_mode, sortmode, zsort_offset;
        public short m_pdtID, m_fpno, bind_mapobj_id;
        public long m_pHGObject, m_pTgtHGObject;
        public float vlen;
        public string bind_chrbone_name, pdt_name;

        /// <summary>
        /// Borrowed from the core, not owned: copies of this struct share the address, and it is
        /// good only as long as the core keeps that memory.
        /// </summary>
        ProgMngSt* live;

        /// <summary>It was never parsed.</summary>
        public readonly bool IsNullPointer => live == null;

        /// <summary>The core has given its record to another effect since.</summary>
        public readonly bool IsReused => m_pdtID != RawPdtID() || m_fpno != RawFpno() || m_slot != RawSlot();

        public readonly bool IsTargetRing => m_pdtID == 1 && m_fpno is >= 65 and <= 83 and not 70;

        public readonly Velin.BindMode BindMode => (Velin.BindMode)bind_mode;

        /// <summary>It goes with a bone or an object of the map.</summary>
        public readonly bool IsBound => BindMode is >= Velin.BindMode.MAP_1 and <= Velin.BindMode.CHAR_4
            || BindMode == Velin.BindMode.NONE && bind_chrbone_name.Length > 0;

        public readonly bool PartLoopf => live->partLoopf != 0;

        public readonly bool PartLoopEndf => live->partLoopEndf != 0;

        public readonly bool PartDeadf => live->partDeadf != 0;

        public readonly bool SelfDeadf => live->selfDeadf != 0;

        /// <summary>
        /// Reading also renews the copied field, so this getter and those like it are not readonly.
        /// Through a readonly reference only a temporary copy of the struct would be renewed.
        /// </summary>
        public bool Show => (m_show = live->m_show) != 0;

        public bool BindShow => (m_BindShow = live->m_BindShow) != 0;

        public bool IsDraw => (isDraw = live->isDraw) != 0;

        /// <summary>
        /// A length of -1 stands for none; 0 still counts as a length.
        /// </summary>
        public bool isVlen => (vlen = live->vlen) != -1;

        public int StartFrame => startFrame = live->startFrame;

        public int TotalFrame => totalFrame = live->totalFrame;

        public int Time => time = live->time;

        /// <summary>In the scene's coordinates.</summary>
        public Vector3 ParLoc => parLoc = live->parLoc with { X = -live->parLoc.X };

        /// <summary>
        /// Y is turned by half a circle and not brought back into a range: 0 becomes -180, and 190
        /// becomes 10.
        /// </summary>
        public Vector3 ParAng => parAng = live->parAng with { Y = live->parAng.Y - 180 };

        public Vector3 ParScl => parScl = live->parScl;

        public Color ParCol => parCol = new(live->parCol.X, live->parCol.Y, live->parCol.Z, live->parCol.W);

        public Vector3 ItemScl => itemScl = live->itemScl;

        public readonly short RawPdtID() => live->m_pdtID;

        public readonly short RawFpno() => live->m_fpno;

        public readonly int RawSlot() => live->m_slot;

        /// <summary>Writes a place of the scene into the core.</summary>
        public readonly void SetToParLocPtr(Vector3 position) => live->parLoc = position with { X = -position.X };

        /// <summary>
        /// Renews four copies in one go without touching names, ids or binding.
        /// </summary>
        public void ShowFrameUpdate() =>
            (startFrame, totalFrame, time, m_show) = (live->startFrame, live->totalFrame, live->time, live->m_show);

        public void ParseFrom(nint pointer)
        {
            // Must be set first, as all that follows, ParCol included, reads through it.
            live = (ProgMngSt*)pointer;
            (pdtno, m_pdtID, m_fpno, m_slot) = (live->pdtno, live->m_pdtID, live->m_fpno, live->m_slot);
            (startFrame, totalFrame, time) = (live->startFrame, live->totalFrame, live->time);
            parCol = ParCol;
            (m_pHGObject, m_pTgtHGObject) = (live->m_pHGObject, live->m_pTgtHGObject);
            (m_hGObject, m_hTgtGObject) = (live->m_hGObject, live->m_hTgtGObject);
            (bind_mode, bind_mapobj_id) = (live->bind_mode, live->bind_mapobj_id);
            (sortmode, zsort_offset) = (live->sortmode, live->zsort_offset);
            // Names are turned into strings here, so later changes in the core's memory do not
            // reach them.
            bind_chrbone_name = EffectNames.Of(live->bind_chrbone_name);
            pdt_name = EffectNames.Of(live->pdt_name);
        }
    }
}
