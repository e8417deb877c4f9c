using BenchmarkDotNet.Attributes;
using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Jobs;
using BenchmarkDotNet.Running;
using BenchmarkDotNet.Toolchains.InProcess.Emit;
using Engine;
using Engine.Tests.Physics;

namespace Bench;

/// <summary>Questions to 300 bodies.</summary>
[MemoryDiagnoser]
public class Queries : IBench
{
    readonly Collider[] _found = new Collider[32];

    public void Run() => BenchmarkRunner.Run<Queries>(ManualConfig.Create(DefaultConfig.Instance).AddJob(Job.ShortRun.WithToolchain(InProcessEmitToolchain.Instance)));

    [GlobalSetup]
    public void Build() => Pit.Begin();

    [Benchmark]
    public bool Ray() => Physics.Ray(new(-11, 2), new(1, 0.1f), 100, LayerSet.All, out _);

    [Benchmark]
    public int InCircle() => Physics.InCircle(new(0, 5), 1, LayerSet.All, _found);
}
