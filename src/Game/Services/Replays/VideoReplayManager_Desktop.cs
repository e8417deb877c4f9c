using System.Globalization;
using Mirevale.Data.AssetRefs;
using Mirevale.Gameplay;
using Mirevale.Ui.Media;
using Mirevale.Ui.Media.Videos;
using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Services.Replays;

/// <summary>Records in the window, and makes a file of it only for whoever wants one. On a machine that is too slow for it nothing is recorded.</summary>
public class VideoReplayManager_Desktop : VideoReplayManager
{
    /// <summary>So many levels in a row may be too slow: it can be a busy moment. After them it rests for some, and tries again.</summary>
    const int MaxSlowLevels = 3, SkippedLevels = 10;

    readonly EngineLogger _log = new("VideoReplayManager");
    readonly VideoReplayConfig _config = new();

    /// <summary>Another one for each level. Null between two.</summary>
    ReplayRecording? _recording;
    VideoFrame[] _frames = [];
    VideoPlayer? _preview;
    byte[] _videoFile = [];
    int _slowLevels, _levelsToSkip;

    /// <summary>What the player has asked for before there was a file.</summary>
    bool _shouldSave, _shouldShare;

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
            Concatenate(_recording!, _frames).Forget();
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

    /// <summary>It moves.</summary>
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
        _recording!.Advance();
        if (_recording.IsOver)
            StopRecording();
        else if (_recording.Length > _config.MaxTotalDuration && _recording.IsTooSlow)
            CancelRecording();
    }

    void CancelRecording()
    {
        _log.Info("This machine is too slow to record.");
        _recording = null;
        if (++_slowLevels >= MaxSlowLevels)
            _levelsToSkip = SkippedLevels;
        State.Value = VideoReplayState.None;
    }

    async Task PreparePreview(ReplayRecording recording)
    {
        VideoFrame[] frames = await recording.Finish();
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

    /// <summary>Whoever has left the level meanwhile still gets what he has asked for, but no dialog stops him.</summary>
    async Task Concatenate(ReplayRecording recording, VideoFrame[] frames)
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

    /// <summary>Null if that fails. The player hears of it, and may try again.</summary>
    async Task<byte[]?> EncodeVideo(VideoFrame[] frames)
    {
        try
        {
            return await Worker.Run(() => VideoFile.Write(frames));
        }
        catch (Exception e)
        {
            _log.Error($"No video: {e}");
            UINotificationManager.inst.Create(MFormat.Localize("msg.unknown_error"), MAssets.Colors.TextNotificationRed, "Default");
            return null;
        }
    }

    /// <summary>To the player, if he has asked for it. First it must be made.</summary>
    void DeliverVideo()
    {
        ConcatenateRecording();
        if (State.Value == VideoReplayState.ReadyForSave && (_shouldSave || _shouldShare))
            DeliverVideo(_recording!, _videoFile).Forget();
    }

    /// <summary>He may have left the level before he has chosen a place.</summary>
    async Task DeliverVideo(ReplayRecording recording, byte[] file)
    {
        bool isSaved = _shouldSave;
        State.Value = VideoReplayState.Saving;
        if (!isSaved)
            await Share(file);
        else if (await App.SaveFile(FileName) is { } path)
            await PlayerFiles.Write(path, file);
        if (recording != _recording)
            return;
        (_shouldSave, _shouldShare) = (_shouldSave && !isSaved, _shouldShare && isSaved);
        State.Value = VideoReplayState.ReadyForSave;
    }

    /// <summary>A desktop has no list of his friends: he takes it to them out of the folder that opens.</summary>
    static async Task Share(byte[] file)
    {
        if (await PlayerFiles.Write($"{Folder}/{FileName}", file))
            App.OpenFolder(Folder);
    }

    [AtStart]
    static void Begin() => Loop.At(FrameStep.Cameras, static () => (Game.Inst?.VideoReplayManager as VideoReplayManager_Desktop)?.CaptureFrame());

    /// <summary>Of the world only: no button is drawn yet.</summary>
    void CaptureFrame()
    {
        if (State.Value == VideoReplayState.Recording)
            _recording!.CaptureFrame();
    }
}
