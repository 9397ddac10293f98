/*
 * Times single steps of a rig that holds playing and idle effects together, and prints the median
 * time and the mean allocation.
 */
using System.Diagnostics;
using Velmor.Boundary.Morx;
using Velmor.Morx.Tests;

// 300 effects, each as busy as a spell at its height, beside the 508 that wait switched off.
const int Playing = 300, Waiting = 508, Frames = 2000;

using var rig = new Rig();
var flow = Rig.Flow with { Radius = new(0, 10), Speed = new(10, 30), Drag = 2, Gravity = 40 };
EmitterRecord[] spell =
[
    flow, flow with { Aim = ParticleAim.Around }, flow with { Orbit = 3 }, Rig.Burst with { Count = 6, Traits = EmitterTraits.Stays },
];
for (var i = 0; i < Playing; i++) rig.Play(spell);
for (var i = 0; i < Waiting; i++) rig.Create(null);
// Runs as many steps as are measured later, so that start-up work and the first particles don't
// count.
rig.Step(Frames);

var times = new double[Frames];
// Read after the array of times is made, which therefore isn't counted.
var allocated = GC.GetAllocatedBytesForCurrentThread();
for (var frame = 0; frame < Frames; frame++)
{
    var start = Stopwatch.GetTimestamp();
    rig.Step();
    times[frame] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
}
allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
Array.Sort(times);
Console.WriteLine($"{Playing} effects: {times[Frames / 2]:0.00} ms a frame, {allocated / Frames} bytes allocated");
