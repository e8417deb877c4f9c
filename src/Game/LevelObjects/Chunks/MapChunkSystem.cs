using Mirevale.Effects.Styles;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Cameras;

namespace Mirevale.LevelObjects.Chunks;

/// <summary>Lays a road before the camera, piece by piece, and takes away what lies behind it. Each piece joins on smoothly, and hardly ever comes twice in a row.</summary>
public class MapChunkSystem : Component, IValidatable
{
    /// <summary>The weight of what was just chosen, and how much it gets back with each piece after that.</summary>
    const float SpentWeight = 0.01f, WeightRecovery = 0.5f, RecoveryThreshold = 0.1f;

    public Template[] ChunkTemplates = [];
    public bool SpawnOnBegin = true;

    /// <summary>Money lies along it, no enemies wait there, and no piece comes again before all others.</summary>
    public bool IsPeaceful;

    /// <summary>The road begins with it; else with any.</summary>
    public Template? First;

    /// <summary>Where the road begins. It keeps near that height.</summary>
    public SceneObject InitialSpawnT;
    public bool DeletePassedChunks = true;

    /// <summary>Metres behind the camera's view.</summary>
    public float ChunkDeletionDistance = 30;

    /// <summary>Else the best piece comes next.</summary>
    public bool Random = true;

    /// <summary>From 0 to 1: how much it counts that a piece goes on as steeply as the last one ended.</summary>
    public float AngleFactor = 0.5f;

    /// <summary>Between 0 and 1: the further, the sooner a piece may come again.</summary>
    public float ElevationFactor = 0.5f;

    /// <summary>Oldest first.</summary>
    readonly List<MapChunk> _chunks = [];
    readonly List<SEnemy> _enemies = [];
    MapChunk[] _samples;
    float[] _weights;
    Template _next;

    /// <summary>As soon as the player is back: until then he is seen where he was.</summary>
    bool _shouldRebuild;

    /// <summary>The road has begun anew, but the camera is still far ahead, where nothing is left. It cuts back to the player.</summary>
    bool _isWaitingForCamera;

    public IReadOnlyList<MapChunk> Chunks => _chunks;

    public void SpawnInitialChunk()
    {
        if (IsPeaceful)
        {
            Random = false;
            GameRandom.Shared.Shuffle(ChunkTemplates);
        }
        LoadSamples();
        _next = First ?? MRandom.GetWeighted(ChunkTemplates, _weights, out _);
        _weights[Array.IndexOf(ChunkTemplates, _next)] = SpentWeight;
        SpawnChunk(InitialSpawnT.Position);
    }

    public void SpawnChunk(Vector2 position)
    {
        MapChunk chunk = _next.Create<MapChunk>(Object);
        chunk.SetPositionFromLeft(position);
        if (IsPeaceful)
            chunk.InitPeaceful();
        else
            chunk.Init();
        if (StyleManager.Instance.Exists())
            StyleManager.Instance.SetStyle(chunk.Object);
        _chunks.Add(chunk);
        _enemies.AddRange(chunk.Enemies);
        PrepareNextChunk();
    }

    /// <summary>This piece comes next, at once.</summary>
    [SceneCall]
    public void ForceSpawnChunk(Template template)
    {
        _next = template;
        SpawnChunk(_chunks[^1].Right.Position);
    }

    /// <summary>From the next piece on it is made of these.</summary>
    public void ContinueWith(Template[] templates)
    {
        ChunkTemplates = templates;
        LoadSamples();
        PrepareNextChunk();
    }

    /// <summary>With this piece the road ends, unless it has ended already.</summary>
    [SceneCall]
    public void FinishWith(Template template)
    {
        if (!Enabled)
            return;
        ForceSpawnChunk(template);
        Enabled = false;
    }

    public void PrepareNextChunk()
    {
        int index = IsPeaceful ? (Array.IndexOf(ChunkTemplates, _next) + 1) % ChunkTemplates.Length : BestChunkIndex();
        if (Random)
            MRandom.GetWeighted(ChunkTemplates, _weights, out index);
        _next = ChunkTemplates[index];
        AdjustWeights(index);
    }

    /// <summary>The first of the best.</summary>
    public int BestChunkIndex() => Array.IndexOf(_weights, _weights.Max());

    /// <summary>For the choice after this one.</summary>
    public void AdjustWeights(int chosen)
    {
        float height = _chunks[^1].Right.Position.Y - InitialSpawnT.Position.Y;
        float endAngle = _samples[chosen].Right.Angle;
        float[] angles = Array.ConvertAll(_samples, chunk => MathF.Abs(Geometry.NormalizeAngle(endAngle - chunk.Left.Angle)));
        float[] gaps = Array.ConvertAll(_samples, chunk => MathF.Abs(height + chunk.Elevation));
        float worstAngle = angles.Max(), minGap = gaps.Min(), best = 0;
        for (int i = 0; i < _weights.Length; i++)
        {
            if (i == chosen)
            {
                _weights[i] = SpentWeight;
                continue;
            }
            if (_weights[i] < RecoveryThreshold)
                _weights[i] += WeightRecovery;
            float fit = worstAngle == 0 ? 0 : 1 - angles[i] / worstAngle;
            _weights[i] *= 1 - AngleFactor + (fit + SpentWeight) * AngleFactor;
            _weights[i] *= ElevationFactor * (1 - ElevationFactor) * (gaps[i] == 0 ? 1 : minGap / gaps[i]);
            best = Math.Max(best, _weights[i]);
        }
        for (int i = 0; i < _weights.Length; i++)
            _weights[i] = best == 0 ? 1 : _weights[i] / best;
    }

    IEnumerable<string> IValidatable.Validate()
    {
        if (ChunkTemplates.Length == 0)
            yield return "ChunkTemplates is empty.";
        if (First != null && !ChunkTemplates.Contains(First))
            yield return "First is none of ChunkTemplates.";
        if (ElevationFactor is <= 0 or >= 1)
            yield return $"ElevationFactor {ElevationFactor} must lie between 0 and 1.";
    }

    protected override void OnStarted()
    {
        this.Listen<OnInGameRestartEvent>(_ => Enabled = _shouldRebuild = true);
        if (SpawnOnBegin && Scenes.First<LevelController>() is { InitializationStage: null } level)
            level.OnLevelReady += Rebuild;   // enemies can't stand on it earlier
        else if (SpawnOnBegin)
            Rebuild();
    }

    protected override void OnFrame()
    {
        if (_shouldRebuild && !LevelController.instance.IsReturning)
            Rebuild();
        if (!CameraFollow.hasInstanceSafe || _chunks.Count == 0)
            return;
        CameraFollow camera = CameraFollow.inst!;
        float halfWidth = camera.cam.Size * camera.cam.Aspect, cameraX = camera.Object.Position.X;
        _isWaitingForCamera &= cameraX - halfWidth > _chunks[0].RightViewBound;
        if (_isWaitingForCamera)
        {
            camera.CutToTarget();
            return;
        }
        if (cameraX + halfWidth > _chunks[^1].Right.Position.X - _next.Sample.Get<MapChunk>()!.LeftViewBuffer)
            SpawnChunk(_chunks[^1].Right.Position);
        if (DeletePassedChunks && ChunkDeletionDistance <= cameraX - halfWidth - _chunks[0].RightViewBound)
            RemoveOldestChunk();
    }

    void LoadSamples()
    {
        _samples = Array.ConvertAll(ChunkTemplates, static template => template.Sample.Get<MapChunk>()!);
        _weights = [.. ChunkTemplates.Select(static _ => 1f)];
    }

    /// <summary>Whoever goes back to his checkpoint finds a road there.</summary>
    void Rebuild()
    {
        _chunks.ForEach(static chunk => chunk.Object.Destroy());
        _enemies.ForEach(static enemy => enemy.Object.Destroy());
        _chunks.Clear();
        _enemies.Clear();
        (_shouldRebuild, _isWaitingForCamera) = (false, true);
        SpawnInitialChunk();
    }

    /// <summary>Whoever stood on it would fall for ever.</summary>
    void RemoveOldestChunk()
    {
        float endX = _chunks[0].Right.Position.X;
        foreach (SEnemy enemy in _enemies.FindAll(enemy => !enemy.Exists() || enemy.controller.GetCurrentRootT().Position.X < endX))
            RemoveEnemy(enemy);
        _chunks[0].Object.Destroy();
        _chunks.RemoveAt(0);
    }

    void RemoveEnemy(SEnemy enemy)
    {
        _enemies.Remove(enemy);
        if (enemy.Exists())
            enemy.Remove();
    }
}
