namespace Velmor.Boundary.Core;

/// <summary>The particle program that made an item. Most items are drawn by their draw type alone.</summary>
public enum ProgId : ushort
{
    progDummyFunc, progAccele, progAngAccele, progAngle, progAngMove, progColAccele, progColMove, progColor, progMatrix, progMatrixLoc,
    progMatrixScl, progMatrixXYZ, progMatrixXZY, progMatrixYXZ, progMatrixYZX, progMatrixZXY, progMatrixZYX, progMove, progParMatrix,
    progPObjPoint, progPoint, progPointAp, progPointRAp, progRandChar, progRandCV, progRandDownChar, progRandDownCV, progRandDownFloat,
    progRandDownFV, progRandDownHCV, progRandDownInt, progRandDownIV, progRandDownShort, progRandFloat, progRandFV, progRandHCV,
    progRandInt, progRandIV, progRandShort, progRandUpChar, progRandUpCV, progRandUpFloat, progRandUpFV, progRandUpHCV, progRandUpInt,
    progRandUpIV, progRandUpShort, progScale, progSclAccele, progSclMove, progSMatrix, progSRandCV, progSRandDownCV, progSRandDownFV,
    progSRandDownHCV, progSRandFV, progSRandHCV, progSRandUpCV, progSRandUpFV, progSRandUpHCV, progVertexAp, progVertexApAt,
    progVertexApLc, progVertexAttend, progDMime, progDrawMatrix, progDrawMatrixFront, progDrawMdl, progDrawShape, progBMegaBirth,
    progBMegaBirthModel, progDrawMdlTs, progCShpTail, progCShpTail2X, progCZCrctShp, progCShpTail3X, progMoveLoop, progAngMoveLoop,
    progSclMoveLoop, progPointLoop, progAngleLoop, progScaleLoop, progColorLoop, progDrawMdlLoop, progADrawMdlTexAnm, progDrawMatrixWood,
    progDrawMatrixNoRot, progAMegaBirthShpTail2, progAMegaBirthShpTail3, progCLnsFls, progCLnsLp, progCDMat, progADeformationShp,
    progWDrawMatrix, progWDrawMatrixFront, progParMoveLine, progAMiasma, progADeformationScreen, progATracer, progParHitSph, progAMelt,
    progACallBack, progABreath, progWDrawMatrixLoop, progWDrawMatrixFrontLoop, progAMoveCircle, progDrawMatrixFrontLnr,
    progADeformationMdl, progPointApMtx, progVertexApMtx, progSDrawMatrix, progALaser, progSpMatrix, progAChangeTex, progAMoveParabola,
    progParMoveMatrix, progATraceMove, progAMana, progALookOn, progACheckBGHeight, progLocationTitle, progLocationTitle2, progDrawShape2,
    progLight, progBreathModel, progCrystal, progRain, progBlurChara, progLensFlare, progCorona, progColum, progLightLoop, progEmission,
    progEraseCharaParts, progATracer2, progMana2, progConformBGNormal, progAlignmentScale, progMiasma, progBindOnlyPos, progLerpPos,
    progScaleLoopAuto, progChangeBGColor, progScreenBreak, progScreenBlur, progScreenQuake, progCrystal2, progChangeTex, progCharaBreak,
    progCallBackDistance, progParHitSphMat, progConstrainCameraDir, progFilter, progConstrainCameraForLoc, progDrawMatrixLoc,
    progCharaZEnvCtrl, progConstrainCameraDir2, progFovAdjustMatrix, progLaser,
}
