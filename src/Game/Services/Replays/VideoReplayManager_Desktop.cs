using System.Globalization;
using Mirevale.Data.AssetRefs;
using Mirevale.Gameplay;
using Mirevale.Ui.Media;
using Mirevale.Ui.Media.Videos;
using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Services.Replays;

/// <summary>Records the game window, and only creates a file if the player wants one. Pauses recording for a few levels if the computer is too slow.</summary>
public class VideoReplayManager_Desktop : VideoReplayManager
{
    const int MaxSlowLevels = 3,   // recording pauses after this many slow levels in a row
        SkippedLevels = 10;   // levels without recording before trying again

    readonly EngineLogger _log = new("VideoReplayManager");
    readonly VideoReplayConfig _config = new();
    ReplayRecording? _recording;   // null between levels
    VideoFrame[] _frames = [];
    VideoPlayer? _preview;
    byte[] _videoFile = [];
    int _slowLevels, _levelsToSkip;
    bool _shouldSave, _shouldShare;   // requested by the player before the file was ready

    static string Folder => $"{Files.Data}/Videos";
    static string FileName => $"Mirevale_{Clock.UtcNow.ToLocalTime().ToString("yyyy-MM-dd_HH-mm-ss", CultureInfo.InvariantCulture)}.webp";

    public override void Init()
    {
        base.Init();
        State.Value = VideoReplayState.Ready;
    }

    public override void OnGameStateChanged(GameState before, GameState after)
    {
        if (before == after)
            return;
        if (after == GameState.Gameplay)
            StartRecording();
        if (after == GameState.AfterGameplay)
            _recording?.ScheduleEnd();
    }

    public override void Reset()
    {
        _preview?.Destroy();
        (_recording, _frames, _preview, _videoFile, _shouldSave, _shouldShare) = (null, [], null, [], false, false);
        State.Value = VideoReplayState.Ready;
    }

    public override void StartRecording()
    {
        if (State.Value != VideoReplayState.Ready)
            return;
        if (_levelsToSkip > 0)
        {
            (_levelsToSkip, State.Value) = (_levelsToSkip - 1, VideoReplayState.None);
            return;
        }
        _recording = new(_config);
        State.Value = VideoReplayState.Recording;
    }

    public override void StopRecording()
    {
        if (State.Value != VideoReplayState.Recording)
            return;
        State.Value = VideoReplayState.Finalizing;
        PreparePreview(_recording!).Forget();
    }

    public override void ConcatenateRecording()
    {
        if (State.Value == VideoReplayState.ReadyForConcatenation)
            CreateVideoFile(_recording!, _frames).Forget();
    }

    public override void SaveRecording()
    {
        _shouldSave = true;
        DeliverVideo();
    }

    public override void ShareRecording()
    {
        _shouldShare = true;
        DeliverVideo();
    }

    public override Texture GetPreviewTexture() => _preview?.Texture ?? base.GetPreviewTexture();

    protected override void OnReplayStateChanged(VideoReplayState before, VideoReplayState after)
    {
        if (after == VideoReplayState.ReadyForSave)
            DeliverVideo();
    }

    protected override void OnFrame()
    {
        if (State.Value != VideoReplayState.Recording || Clock.IsPaused)
            return;
        _recording!.UpdateTiming();
        if (_recording.IsOver)
            StopRecording();
        else if (_recording.Duration > _config.MaxTotalDuration && _recording.IsTooSlow)
            CancelRecording();
    }

    void CancelRecording()
    {
        _log.Info("This computer is too slow to record a replay.");
        _recording = null;
        if (++_slowLevels >= MaxSlowLevels)
            _levelsToSkip = SkippedLevels;
        State.Value = VideoReplayState.None;
    }

    async Task PreparePreview(ReplayRecording recording)
    {
        VideoFrame[] frames = await recording.GetFrames();
        if (recording != _recording)
            return;
        if (recording.IsTooSlow)
        {
            CancelRecording();
            return;
        }
        _slowLevels = 0;
        _frames = frames;
        _preview = Object.Add(new VideoPlayer { Video = Video.FromFrames(frames) });
        _preview.Play();
        State.Value = VideoReplayState.ReadyForConcatenation;
    }

    /// <summary>Creates the video file. If the player has left the level by then, saves it without asking where.</summary>
    async Task CreateVideoFile(ReplayRecording recording, VideoFrame[] frames)
    {
        State.Value = VideoReplayState.Concatenating;
        byte[]? file = await EncodeVideo(frames);
        if (recording == _recording)
        {
            if (file == null)
                _shouldSave = _shouldShare = false;
            _videoFile = file ?? [];
            State.Value = file == null ? VideoReplayState.ReadyForConcatenation : VideoReplayState.ReadyForSave;
        }
        else if (file != null)
            await PlayerFiles.Write($"{Folder}/{FileName}", file);
    }

    /// <summary>Encodes a video. If that fails, tells the player and returns null, so they can try again.</summary>
    async Task<byte[]?> EncodeVideo(VideoFrame[] frames)
    {
        try
        {
            return await Worker.Run(() => VideoFile.Write(frames));
        }
        catch (Exception e)
        {
            _log.Error($"Can't encode the replay: {e}");
            UINotificationManager.inst.Create(MFormat.Localize("msg.unknown_error"), MAssets.Colors.TextNotificationRed, "Default");
            return null;
        }
    }

    /// <summary>Saves or shares the video if the player has asked for it, creating the file first if necessary.</summary>
    void DeliverVideo()
    {
        ConcatenateRecording();
        if (State.Value == VideoReplayState.ReadyForSave && (_shouldSave || _shouldShare))
            DeliverVideo(_recording!, _videoFile).Forget();
    }

    /// <summary>Saves or shares the file. The player may leave the level while choosing where to save it.</summary>
    async Task DeliverVideo(ReplayRecording recording, byte[] file)
    {
        bool isSaved = _shouldSave;
        State.Value = VideoReplayState.Saving;
        if (!isSaved)
            await ShareFile(file);
        else if (await App.PickSavePath(FileName) is { } path)
            await PlayerFiles.Write(path, file);
        if (recording != _recording)
            return;
        (_shouldSave, _shouldShare) = (_shouldSave && !isSaved, _shouldShare && isSaved);
        State.Value = VideoReplayState.ReadyForSave;
    }

    /// <summary>Saves the file and opens its folder, so the player can share it from there.</summary>
    static async Task ShareFile(byte[] file)
    {
        if (await PlayerFiles.Write($"{Folder}/{FileName}", file))
            App.OpenFolder(Folder);
    }

    [AtStart]
    static void RegisterFrameCallback() => Loop.AddCallback(FrameStep.Cameras, static () => (Game.Inst?.VideoReplayManager as VideoReplayManager_Desktop)?.CaptureFrame());

    /// <summary>Captures the current frame. Called before the UI is drawn, which keeps the UI out of the video.</summary>
    void CaptureFrame()
    {
        if (State.Value == VideoReplayState.Recording)
            _recording!.CaptureFrame();
    }
}
