using Mirevale.Effects.Styles;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Roles;

namespace Mirevale.LevelObjects.Chunks;

/// <summary>Builds an endless road ahead of the camera and removes what the camera has passed. Chunks join smoothly and rarely repeat.</summary>
public class MapChunkSystem : Component, IValidatable
{
    const float FlatStart = 10;   // metres; the chunks of peaceful roads start flat and without obstacles
    const float SpentWeight = 0.01f,   // weight of the chunk that was just used
        WeightRecovery = 0.5f,   // added to low weights with every new chunk
        RecoveryThreshold = 0.1f;   // weights below this recover

    static readonly string[] Onlookers = ["Postman", "Attendant", "Stationmaster", "Hitchhiker"];   // on peaceful roads, in this order

    public Template[] ChunkTemplates = [];
    public bool SpawnOnBegin = true;

    /// <summary>Whether the road has money and onlookers instead of enemies. Chunks on such roads only repeat once all others have appeared, and players who fall continue near where they fell.</summary>
    public bool IsPeaceful;

    public Template? First;   // if null, the road starts with a random chunk
    public SceneObject InitialSpawnT;   // the road starts here and stays near this height
    public bool DeletePassedChunks = true;
    public float ChunkDeletionDistance = 30;   // metres behind the view
    public bool Random = true;   // if off, the chunk with the highest weight comes next
    public float AngleFactor = 0.5f;   // 0 to 1; higher values make slopes continue more smoothly from chunk to chunk
    public float ElevationFactor = 0.5f;   // between 0 and 1; the farther from 0.5, the sooner chunks can repeat

    readonly List<MapChunk> _chunks = [];   // oldest first
    readonly List<SEnemy> _enemies = [];
    MapChunk[] _samples;
    float[] _weights;
    Template _next;
    bool _shouldRebuild;   // rebuild the road once the player is back at the checkpoint; until then, the old road is still visible
    bool _isWaitingForCamera;   // the new road is ready, but the camera is still far ahead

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
            chunk.InitPeaceful(Onlookers[_chunks.Count % Onlookers.Length]);
        else
            chunk.Init();
        if (StyleManager.Instance.Exists())
            StyleManager.Instance.SetStyle(chunk.Object);
        _chunks.Add(chunk);
        _enemies.AddRange(chunk.Enemies);
        PrepareNextChunk();
    }

    [SceneCall]
    public void ForceSpawnChunk(Template template)
    {
        _next = template;
        SpawnChunk(_chunks[^1].Right.Position);
    }

    /// <summary>Switches to other chunks for the rest of the road.</summary>
    public void ContinueWith(Template[] templates)
    {
        ChunkTemplates = templates;
        LoadSamples();
        PrepareNextChunk();
    }

    /// <summary>Ends the road with the given chunk, unless it has already ended.</summary>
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

    public int BestChunkIndex() => Array.IndexOf(_weights, _weights.Max());

    /// <summary>Updates the weights for choosing the next chunk.</summary>
    public void AdjustWeights(int chosenIndex)
    {
        float height = _chunks[^1].Right.Position.Y - InitialSpawnT.Position.Y;
        float endAngle = _samples[chosenIndex].Right.Angle;
        float[] angleDifferences = Array.ConvertAll(_samples, chunk => MathF.Abs(Geometry.NormalizeAngle(endAngle - chunk.Left.Angle)));
        float[] heightOffsets = Array.ConvertAll(_samples, chunk => MathF.Abs(height + chunk.Elevation));
        float maxAngleDifference = angleDifferences.Max(), minHeightOffset = heightOffsets.Min(), maxWeight = 0;
        for (int i = 0; i < _weights.Length; i++)
        {
            if (i == chosenIndex)
            {
                _weights[i] = SpentWeight;
                continue;
            }
            if (_weights[i] < RecoveryThreshold)
                _weights[i] += WeightRecovery;
            float angleScore = maxAngleDifference == 0 ? 0 : 1 - angleDifferences[i] / maxAngleDifference;
            _weights[i] *= 1 - AngleFactor + (angleScore + SpentWeight) * AngleFactor;
            _weights[i] *= ElevationFactor * (1 - ElevationFactor) * (heightOffsets[i] == 0 ? 1 : minHeightOffset / heightOffsets[i]);
            maxWeight = Math.Max(maxWeight, _weights[i]);
        }
        for (int i = 0; i < _weights.Length; i++)
            _weights[i] = maxWeight == 0 ? 1 : _weights[i] / maxWeight;
    }

    IEnumerable<string> IValidatable.Validate()
    {
        if (ChunkTemplates.Length == 0)
            yield return "ChunkTemplates is empty.";
        if (First != null && !ChunkTemplates.Contains(First))
            yield return "First isn't one of the ChunkTemplates.";
        if (ElevationFactor is <= 0 or >= 1)
            yield return $"ElevationFactor is {ElevationFactor}, but must be between 0 and 1.";
    }

    protected override void OnStarted()
    {
        this.Listen<OnInGameRestartEvent>(_ =>
        {
            if (IsPeaceful)
                MoveCheckpoint();
            else
                Enabled = _shouldRebuild = true;
        });
        if (SpawnOnBegin && Scenes.First<LevelController>() is { InitializationStage: null } level)
            level.OnLevelReady += Rebuild;   // otherwise, the level could set up the road's enemies a second time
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

    /// <summary>Moves the checkpoint to the chunk where the player has fallen, but never back.</summary>
    void MoveCheckpoint()
    {
        SceneObject checkpoint = LevelController.instance.CheckpointStage.Value!.Object;
        float fallX = LevelController.instance.Player.controller.physicsController.GetRootT().Position.X;
        if (_chunks.FindLast(chunk => chunk.Left.Position.X < fallX)?.Left.Position is { } start && start.X > checkpoint.Position.X)
            checkpoint.Position = start with { X = Math.Min(fallX, start.X + FlatStart) };
    }

    /// <summary>Builds a new road from the start, e.g. when the player returns to the checkpoint.</summary>
    void Rebuild()
    {
        _chunks.ForEach(static chunk => chunk.Object.Destroy());
        _enemies.ForEach(static enemy => enemy.Object.Destroy());
        _chunks.Clear();
        _enemies.Clear();
        (_shouldRebuild, _isWaitingForCamera) = (false, true);
        SpawnInitialChunk();
    }

    /// <summary>Removes the oldest chunk and its enemies, which would otherwise fall forever.</summary>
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
