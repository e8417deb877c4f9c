using System.Globalization;
using Mirevale.Data.Look;
using Mirevale.Gameplay;
using Mirevale.Ui.Media;
using Mirevale.Ui.Media.Videos;
using Mirevale.Ui.Screens.Notices;

namespace Mirevale.Services.Replays;

/// <summary>Records in the window, and makes a file of it only for whoever wants one. On a machine that is too slow for it nothing is recorded.</summary>
public class VideoReplayManager_Desktop : VideoReplayManager
{
    /// <summary>So many levels in a row may be too slow: it can be a busy moment. After them it rests for some, and tries again.</summary>
    const int MostSlowLevels = 3, RestingLevels = 10;

    readonly EngineLogger _log = new("VideoReplayManager");
    readonly VideoReplayConfig _config = new();

    /// <summary>Another one for each level. Null between two.</summary>
    ReplayRecording? _recording;
    VideoFrame[] _pictures = [];
    VideoPlayer? _preview;
    byte[] _file = [];
    int _slowLevels, _rest;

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
            _recording?.EndSoon();
    }

    public override void Reset()
    {
        _preview?.Destroy();
        (_recording, _pictures, _preview, _file, _shouldSave, _shouldShare) = (null, [], null, [], false, false);
        State.Value = VideoReplayState.Ready;
    }

    public override void StartRecording()
    {
        if (State.Value != VideoReplayState.Ready)
            return;
        if (_rest > 0)
        {
            (_rest, State.Value) = (_rest - 1, VideoReplayState.None);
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
        Prepare(_recording!).Forget();
    }

    public override void ConcatenateRecording()
    {
        if (State.Value == VideoReplayState.ReadyForConcatenation)
            Concatenate(_recording!, _pictures).Forget();
    }

    public override void SaveRecording()
    {
        _shouldSave = true;
        GiveFile();
    }

    public override void ShareRecording()
    {
        _shouldShare = true;
        GiveFile();
    }

    /// <summary>It moves.</summary>
    public override Texture GetPreviewTexture() => _preview?.Texture ?? base.GetPreviewTexture();

    protected override void OnReplayStateChanged(VideoReplayState before, VideoReplayState after)
    {
        if (after == VideoReplayState.ReadyForSave)
            GiveFile();
    }

    protected override void OnFrame()
    {
        if (State.Value != VideoReplayState.Recording || Clock.IsPaused)
            return;
        _recording!.GoOn();
        if (_recording.IsOver)
            StopRecording();
        else if (_recording.Length > _config.MaxTotalDuration && _recording.IsTooSlow)
            GiveUp();
    }

    void GiveUp()
    {
        _log.Info("This machine is too slow to record.");
        _recording = null;
        if (++_slowLevels >= MostSlowLevels)
            _rest = RestingLevels;
        State.Value = VideoReplayState.None;
    }

    async Task Prepare(ReplayRecording recording)
    {
        VideoFrame[] pictures = await recording.Finish();
        if (recording != _recording)
            return;
        if (recording.IsTooSlow)
        {
            GiveUp();
            return;
        }
        _slowLevels = 0;
        _pictures = pictures;
        _preview = Object.Add(new VideoPlayer { Video = Video.FromFrames(pictures) });
        _preview.Play();
        State.Value = VideoReplayState.ReadyForConcatenation;
    }

    /// <summary>Whoever has left the level meanwhile still gets what he has asked for, but no dialog stops him.</summary>
    async Task Concatenate(ReplayRecording recording, VideoFrame[] pictures)
    {
        State.Value = VideoReplayState.Concatenating;
        byte[]? file = await Make(pictures);
        if (recording == _recording)
        {
            if (file == null)
                _shouldSave = _shouldShare = false;
            _file = file ?? [];
            State.Value = file == null ? VideoReplayState.ReadyForConcatenation : VideoReplayState.ReadyForSave;
        }
        else if (file != null)
            await PlayerFiles.Write($"{Folder}/{FileName}", file);
    }

    /// <summary>Null if that fails. The player hears of it, and may try again.</summary>
    async Task<byte[]?> Make(VideoFrame[] pictures)
    {
        try
        {
            return await Worker.Run(() => VideoFile.Write(pictures));
        }
        catch (Exception e)
        {
            _log.Error($"No video: {e}");
            UINotificationManager.inst.Create(MFormat.Localize("msg.unknown_error"), MAssets.Colors.TextNotificationRed, "Default");
            return null;
        }
    }

    /// <summary>To the player, if he has asked for it. First it must be made.</summary>
    void GiveFile()
    {
        ConcatenateRecording();
        if (State.Value == VideoReplayState.ReadyForSave && (_shouldSave || _shouldShare))
            GiveFile(_recording!, _file).Forget();
    }

    /// <summary>He may have left the level before he has chosen a place.</summary>
    async Task GiveFile(ReplayRecording recording, byte[] file)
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
    static void Begin() => Loop.At(FrameStep.Cameras, static () => (Game.Inst?.VideoReplayManager as VideoReplayManager_Desktop)?.Film());

    /// <summary>Of the world only: no button is drawn yet.</summary>
    void Film()
    {
        if (State.Value == VideoReplayState.Recording)
            _recording!.Film();
    }
}
