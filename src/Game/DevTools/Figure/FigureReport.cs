using Mirevale.DevTools.Sandbox;

namespace Mirevale.DevTools.Figure;

/// <summary>Measures whether the figure still behaves as intended. Run this after every change to Figure.json.</summary>
public static class FigureReport
{
    public static readonly IReadOnlyDictionary<string, Func<Task<ReportRow[]>>> Chapters = new Dictionary<string, Func<Task<ReportRow[]>>>
    {
        ["throws"] = MeasureThrows,
        ["standing"] = MeasureStanding,
        ["hurt"] = MeasureDamage,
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
            new("thrown: a joint gapes at most, in metres", throws.Max(result => result.MaxGap), 0, 0.08),
            new("thrown: steps with more than 3 cm, for each throw", throws.Average(result => result.WideGapSteps), 0, 1),
            new("thrown: in the crash bent too far by, in degrees", throws.Max(result => result.MaxOverbend), 0, 15),
            new("thrown: at rest after, in seconds", throws.Max(result => result.Seconds), 0, 9.99),
            new("thrown: at rest bent too far by, in degrees", throws.Max(result => result.FinalOverbend), 0, 3),
            new("dropped from 2 m on its feet: hip bounces to, in metres", await FigureBenchmark.MeasureBounceHeight(2), 0, 1.3),
            new("dropped from 4 m on its feet: hip bounces to, in metres", await FigureBenchmark.MeasureBounceHeight(4), 0, 1.3),
            new("dropped from 8 m on its feet: hip bounces to, in metres", await FigureBenchmark.MeasureBounceHeight(8), 0, 1.3),
        ];
    }

    static async Task<ReportRow[]> MeasureStanding() =>
    [
        new("enemy, after a minute of breathing: neck, in metres", await FigureBenchmark.MeasureStanding(impulse: 0, seconds: 30), 1.4, 1.6),
        new("enemy, held still for 30 s: a limb strays, in metres", await FigureBenchmark.MeasurePoseDrift(seconds: 30), 0, 0.002),
        new("enemy, after a push of 4 N·s: neck, in metres", await FigureBenchmark.MeasureStanding(impulse: 4, seconds: 5), 1.4, 1.6),
        new("enemy, after ten pushes of 1 N·s: neck, in metres", await FigureBenchmark.MeasureRepeatedPushes(1), 1.4, 1.6),
        new("enemy, with 2 kg in one hand: neck, in metres", (await FigureBenchmark.MeasureCarrying(2)).NeckHeight, 1.4, 1.6),
        new("enemy, after a push of 20 N·s: neck, in metres", await FigureBenchmark.MeasureStanding(impulse: 20, seconds: 5), 0, 0.5),
    ];

    static async Task<ReportRow[]> MeasureDamage()
    {
        (float HealthLost, float NeckHeight) slow = await FigureBenchmark.MeasureRamming(5), fast = await FigureBenchmark.MeasureRamming(10), fastest = await FigureBenchmark.MeasureRamming(15);
        float[] low = await MeasureLandings(4), high = await MeasureLandings(8), highest = await MeasureLandings(16);
        return
        [
            new("enemy, rammed at 5 m/s: loses health", slow.HealthLost, 10, 30),
            new("enemy, rammed at 10 m/s: loses health", fast.HealthLost, 40, 75),
            new("enemy, rammed at 10 m/s: neck, in metres", fast.NeckHeight, 0, 0.5),
            new("enemy, rammed at 15 m/s: loses health", fastest.HealthLost, 80, 100),
            new("player, lands on his feet from 4 m: loses at most", low.Max(), 0, 2),
            new("player, lands on his feet from 8 m: loses at most", high.Max(), 0, 10),
            new("player, lands on his feet from 16 m: loses at least", highest.Min(), 5, 15),
            new("player, lands on his feet from 16 m: loses at most", highest.Max(), 5, 15),
        ];
    }

    static async Task<ReportRow[]> MeasureMoves()
    {
        GetUpResult fromFace = await FigureBenchmark.MeasureGettingUp(jumpAngle: 60), fromBack = await FigureBenchmark.MeasureGettingUp(jumpAngle: 130);
        return
        [
            new("take-off: a limb leaps between two pictures, in metres", await FigureBenchmark.MeasureTakeOff(), 0, 0.3),
            new("led to its feet: a limb leaps between two pictures, in metres", Math.Max(fromFace.MaxLimbJump, fromBack.MaxLimbJump), 0, 0.3),
            new("led to its feet: a limb is off at the end, in metres", Math.Max(fromFace.MaxLimbOffset, fromBack.MaxLimbOffset), 0, 0.001),
            new("led to its feet: loses health", Math.Max(fromFace.HealthLost, fromBack.HealthLost), 0, 0),
        ];
    }

    static async Task<ReportRow[]> MeasureWalking()
    {
        WalkResult fromFace = await FigureBenchmark.Walk(fromBack: false), fromBack = await FigureBenchmark.Walk(fromBack: true);
        return
        [
            new("gets up by itself: neck above 1.3 m after, in seconds", Math.Max(fromFace.Seconds, fromBack.Seconds), 0, 1.2),
            new("gets up by itself: a sole rises to, in metres", Math.Max(fromFace.MaxSoleHeight, fromBack.MaxSoleHeight), 0, 0.3),
            new("walks for 10 s: as far as, in metres", Math.Min(fromFace.Distance, fromBack.Distance), 8, 100),
            new("walks for 10 s: neck sinks to, in metres", Math.Min(fromFace.MinNeckHeight, fromBack.MinNeckHeight), 1.1, 2),
        ];
    }

    static async Task<ReportRow[]> MeasurePoses()
    {
        StickPose stretched = FigureBenchmark.GetFirstPose("stunt_stretch_0"), curled = FigureBenchmark.GetPose("Curled_0");
        return
        [
            new("curls up, joints strongest: within 10 degrees after, in seconds", await FigureBenchmark.MeasurePoseChangeTime(stretched, curled, JointsParamsState.strong_2_joint), 0, 0.3),
            new("curls up, joints weak: within 10 degrees after, in seconds", await FigureBenchmark.MeasurePoseChangeTime(stretched, curled, JointsParamsState.weak_1_joint), 0.8, 2.9),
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
