using Mirevale.DevTools.Sandbox;

namespace Mirevale.DevTools.Figure;

/// <summary>Measures whether the figure still behaves as intended. Run this after every change to Figure.json.</summary>
public static class FigureReport
{
    public static readonly IReadOnlyDictionary<string, Func<Task<ReportRow[]>>> Chapters = new Dictionary<string, Func<Task<ReportRow[]>>>
    {
        ["throws"] = MeasureThrows,
        ["standing"] = MeasureStanding,
        ["damage"] = MeasureDamage,
        ["moves"] = MeasureMoves,
        ["walking"] = MeasureWalking,
        ["poses"] = MeasurePoses,
    };

    /// <summary>Throws a figure at three speeds and three angles, with six different joint strengths.</summary>
    static async Task<ReportRow[]> MeasureThrows()
    {
        var throws = new List<ThrowResult>();
        foreach (float speed in new[] { 10f, 15, 20 })
            foreach (float angle in new[] { 10f, 30, 50 })
                for (var strength = JointsParamsState.weak_1_joint; strength <= JointsParamsState.strong_2_joint; strength++)
                    throws.Add(await FigureBenchmark.MeasureThrow(speed, angle, strength));
        return
        [
            new("Throw: max joint gap (m)", throws.Max(result => result.MaxGap), 0, 0.08),
            new("Throw: steps with a gap over 3 cm, average per throw", throws.Average(result => result.WideGapSteps), 0, 1),
            new("Throw: max overbend on impact (degrees)", throws.Max(result => result.MaxOverbend), 0, 15),
            new("Throw: time until at rest (s)", throws.Max(result => result.Seconds), 0, 9.99),
            new("Throw: overbend at rest (degrees)", throws.Max(result => result.FinalOverbend), 0, 3),
            new("Dropped from 2 m: max hip height when bouncing (m)", await FigureBenchmark.MeasureBounceHeight(2), 0, 1.3),
            new("Dropped from 4 m: max hip height when bouncing (m)", await FigureBenchmark.MeasureBounceHeight(4), 0, 1.3),
            new("Dropped from 8 m: max hip height when bouncing (m)", await FigureBenchmark.MeasureBounceHeight(8), 0, 1.3),
        ];
    }

    static async Task<ReportRow[]> MeasureStanding() =>
    [
        new("Enemy, after standing for a minute: neck height (m)", await FigureBenchmark.MeasureStanding(impulse: 0, seconds: 30), 1.4, 1.6),
        new("Enemy, holding a pose for 30 s: max limb drift (m)", await FigureBenchmark.MeasurePoseDrift(seconds: 30), 0, 0.002),
        new("Enemy, after a push of 4 N·s: neck height (m)", await FigureBenchmark.MeasureStanding(impulse: 4, seconds: 5), 1.4, 1.6),
        new("Enemy, after ten pushes of 1 N·s: neck height (m)", await FigureBenchmark.MeasureRepeatedPushes(1), 1.4, 1.6),
        new("Enemy, with 2 kg in one hand: neck height (m)", (await FigureBenchmark.MeasureCarrying(2)).NeckHeight, 1.4, 1.6),
        new("Enemy, after a push of 20 N·s: neck height (m)", await FigureBenchmark.MeasureStanding(impulse: 20, seconds: 5), 0, 0.5),
    ];

    static async Task<ReportRow[]> MeasureDamage()
    {
        (float HealthLost, float NeckHeight) slow = await FigureBenchmark.MeasureRamming(5), fast = await FigureBenchmark.MeasureRamming(10), fastest = await FigureBenchmark.MeasureRamming(15);
        float[] low = await MeasureLandings(4), high = await MeasureLandings(8), highest = await MeasureLandings(16);
        return
        [
            new("Enemy, rammed at 5 m/s: health lost", slow.HealthLost, 10, 30),
            new("Enemy, rammed at 10 m/s: health lost", fast.HealthLost, 40, 75),
            new("Enemy, rammed at 10 m/s: neck height (m)", fast.NeckHeight, 0, 0.5),
            new("Enemy, rammed at 15 m/s: health lost", fastest.HealthLost, 80, 100),
            new("Player, landing on its feet from 4 m: max health lost", low.Max(), 0, 2),
            new("Player, landing on its feet from 8 m: max health lost", high.Max(), 0, 10),
            new("Player, landing on its feet from 16 m: min health lost", highest.Min(), 5, 15),
            new("Player, landing on its feet from 16 m: max health lost", highest.Max(), 5, 15),
        ];
    }

    static async Task<ReportRow[]> MeasureMoves()
    {
        GetUpResult fromFace = await FigureBenchmark.MeasureGettingUp(jumpAngle: 60), fromBack = await FigureBenchmark.MeasureGettingUp(jumpAngle: 130);
        return
        [
            new("Take-off: max limb movement between frames (m)", await FigureBenchmark.MeasureTakeOff(), 0, 0.3),
            new("Blend to standing: max limb movement between frames (m)", Math.Max(fromFace.MaxLimbJump, fromBack.MaxLimbJump), 0, 0.3),
            new("Blend to standing: max limb offset at the end (m)", Math.Max(fromFace.MaxLimbOffset, fromBack.MaxLimbOffset), 0, 0.001),
            new("Blend to standing: health lost", Math.Max(fromFace.HealthLost, fromBack.HealthLost), 0, 0),
        ];
    }

    static async Task<ReportRow[]> MeasureWalking()
    {
        WalkResult fromFace = await FigureBenchmark.MeasureWalking(fromBack: false), fromBack = await FigureBenchmark.MeasureWalking(fromBack: true);
        return
        [
            new("Getting up: time until the neck is above 1.3 m (s)", Math.Max(fromFace.Seconds, fromBack.Seconds), 0, 1.2),
            new("Getting up: max sole height (m)", Math.Max(fromFace.MaxSoleHeight, fromBack.MaxSoleHeight), 0, 0.3),
            new("Walking for 10 s: distance (m)", Math.Min(fromFace.Distance, fromBack.Distance), 8, 100),
            new("Walking for 10 s: min neck height (m)", Math.Min(fromFace.MinNeckHeight, fromBack.MinNeckHeight), 1.1, 2),
        ];
    }

    static async Task<ReportRow[]> MeasurePoses()
    {
        StickPose stretched = FigureBenchmark.GetFirstPose("stunt_stretch_0"), curled = FigureBenchmark.GetPose("Curled_0");
        return
        [
            new("Curling up, strongest joints: time to within 10 degrees (s)", await FigureBenchmark.MeasurePoseChangeTime(stretched, curled, JointsParamsState.strong_2_joint), 0, 0.3),
            new("Curling up, weak joints: time to within 10 degrees (s)", await FigureBenchmark.MeasurePoseChangeTime(stretched, curled, JointsParamsState.weak_1_joint), 0.8, 2.9),
        ];
    }

    /// <summary>Measures the damage from the same fall several times, because the results vary.</summary>
    static async Task<float[]> MeasureLandings(float height)
    {
        float[] healthLost = new float[5];
        for (int i = 0; i < healthLost.Length; i++)
            healthLost[i] = await FigureBenchmark.MeasureLandingDamage(height);
        return healthLost;
    }
}
