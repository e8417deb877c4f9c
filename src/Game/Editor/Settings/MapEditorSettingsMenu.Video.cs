using Mirevale.Data.AssetRefs;
using Mirevale.Data.Downloads;
using Mirevale.Ui.Media.Loading;
using Mirevale.Ui.Screens.Notifications;
using static Tolvar.Shared.YouTubeHelper.YouTubeVerify;

namespace Mirevale.Editor.Settings;

/// <summary>Handles the map's YouTube video.</summary>
public partial class MapEditorSettingsMenu
{
    const int SecondsPerDay = 86_400;   // how long video titles are cached

    public ImageLoader VideoPicture;
    public MButton VideoButton, RemoveVideoButton;
    public TextField VideoLinkInput;
    public Label VideoText;

    string? VideoLink => Map.Model.Meta.YouTubeUrl;

    void InitVideo()
    {
        VideoButton.OnClickEvent += () =>
        {
            if (YouTubeHelper.TryExtractVideoId(VideoLink, out string? video))
                Game.OpenURL(YouTubeHelper.GetWatchUrl(video));
            else
                MessageScreen.OK("", MFormat.Localize("YouTubeNoVideo"));
        };
        RemoveVideoButton.OnClickEvent += () =>
        {
            SetVideoLink("");
            VideoLinkInput.SetWithoutNotify("");
        };
        VideoLinkInput.EditingEnded += link => SubmitVideoLink(link).Forget();
        VideoLinkInput.SetWithoutNotify(VideoLink ?? "");
    }

    /// <summary>Checks a new link and saves it. Keeps the old one if the new one is rejected.</summary>
    async Task SubmitVideoLink(string link)
    {
        if (link == "" || link == VideoLink)
            return;
        string error;
        using (OverlayUI.inst.ShowBusy("MapSettings.Verifying"))
            error = await ValidateVideoLink(link);
        if (error != "")
        {
            MessageScreen.Error(error);
            VideoLinkInput.SetWithoutNotify("");
            return;
        }
        SetVideoLink(link);
        UINotificationManager.inst.Create(MFormat.Localize("YouTubeVideoLinkSuccess"), MAssets.Colors.TextNotificationGreen, "Default");
    }

    /// <summary>Returns an error message, or an empty string if the link is valid. The video's title must mention the game.</summary>
    static async Task<string> ValidateVideoLink(string link)
    {
        if (!YouTubeHelper.TryExtractVideoId(link, out string? video))
            return $"<color=#00FFFF>{RichText.Escape(link)}</color>\n{MFormat.Localize("NotAYouTubeLink")}";
        if (await CachedDownloader.GetTextAsync(YouTubeHelper.MetaUrl(video), 0) is not { Success: true, Value: { } meta })
            return MFormat.Localize("YouTubeCantGetMeta");
        YouTubeHelper.YouTubeVerify result = YouTubeHelper.VerifyVideo(meta);
        return result.Type switch
        {
            ResultType.Success => "",
            ResultType.GameNameMissing => $"{MFormat.Localize("YouTubeLinkDisclaimer", GameCommon.GameNameShort)}\n{MFormat.Localize("TitleInTheVideo", RichText.Escape(result.Title!))}",
            _ => MFormat.UnknownErrorLocalized,
        };
    }

    /// <summary>Saves the link. Like all metadata, it's saved immediately, because the game may be closed while the menu is open.</summary>
    void SetVideoLink(string link)
    {
        Map.Model.Meta.YouTubeUrl = link;
        Map.SaveMeta().Forget();
        DrawVideo().Forget();
    }

    async Task DrawVideo()
    {
        bool hasVideo = YouTubeHelper.TryExtractVideoId(VideoLink, out string? video);
        RemoveVideoButton.EnableRootGO(hasVideo);
        VideoText.Text = hasVideo ? "" : MFormat.Localize("YouTubeNoVideo");
        if (!hasVideo)
        {
            VideoPicture.Hide();
            return;
        }
        VideoPicture.Load(new(ImageData.FromURL(YouTubeHelper.ThumbnailUrl(video!)))).Forget();
        CachedResult<string> meta = await CachedDownloader.GetTextAsync(YouTubeHelper.MetaUrl(video!), SecondsPerDay);
        if (this.Exists() && meta.Success && YouTubeHelper.VerifyVideo(meta.Value!).Title is { } title)
            VideoText.Text = RichText.Escape(title);
    }

    SceneObject CreateVideoRow()
    {
        Image picture = UiKit.CoverImage();
        VideoPicture = new() { TargetImage = picture, LoadingIndicator = new("loading") };
        VideoButton = UiKit.CardButton(VideoPicture, picture).Sized(150, 92).With(new SceneObject("icon") { UiRect.Fill().Floating(), new Row { Align = Anchor.Center }, UiKit.Icon("video", 48).Object });
        RemoveVideoButton = UiKit.IconButton("close", 52);
        VideoLinkInput = UiKit.TextField("MapSettings.Video");
        VideoText = UiKit.Caption();
        return UiKit.Row(VideoButton, UiKit.Column(UiKit.Row(VideoLinkInput.Growing(), RemoveVideoButton), VideoText).Growing());
    }
}
