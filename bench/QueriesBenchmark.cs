using BenchmarkDotNet.Attributes;
using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Jobs;
using BenchmarkDotNet.Loggers;
using BenchmarkDotNet.Reports;
using BenchmarkDotNet.Running;
using BenchmarkDotNet.Toolchains.InProcess.Emit;
using Engine;
using Engine.Tests.Physics;

namespace Bench;

/// <summary>Measures physics queries among 300 bodies.</summary>
[MemoryDiagnoser]
public class QueriesBenchmark : IBenchmark
{
    readonly Collider[] _found = new Collider[32];

    public string Budget => "1 µs per ray, 2 µs per circle, 0 bytes";

    public void Run()
    {
        ManualConfig config = ManualConfig.CreateEmpty().AddLogger(NullLogger.Instance).AddJob(Job.ShortRun.WithToolchain(InProcessEmitToolchain.Instance));
        foreach (BenchmarkReport report in BenchmarkRunner.Run<QueriesBenchmark>(config).Reports)
            Console.WriteLine($"{report.BenchmarkCase.Descriptor.WorkloadMethod.Name}: mean {report.ResultStatistics!.Mean / 1000:0.00} µs, "
                + $"{report.GcStats.GetBytesAllocatedPerOperation(report.BenchmarkCase)} bytes");
    }

    [GlobalSetup]
    public void SetUp() => Pit.Begin();

    [Benchmark]
    public bool Raycast() => Physics.Raycast(new(-11, 2), new(1, 0.1f), 100, LayerSet.All, out _);

    [Benchmark]
    public int OverlapCircle() => Physics.OverlapCircle(new(0, 5), 1, LayerSet.All, _found);
}
