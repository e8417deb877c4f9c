using Mirevale.Data.AssetRefs;
using Mirevale.Menus;
using Mirevale.Online;
using Mirevale.Online.Api;
using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Maps.Storage;

/// <summary>Maps that come from the workshop, and go there.</summary>
public partial class MapManager
{
    /// <summary>Null if it can't be had.</summary>
    public async Task<MapDto?> FetchOnlineMapData(int mapId)
    {
        _log.Info($"Fetching Online Map Data! {mapId}");
        Response<GetMapsDataResponse> response = await Network.ApiClient!.GetMapsData(new() { MapIds = [mapId] }, new() { RetryCount = 1 });
        if (!response.ResponseSuccess)
            return null;
        MapDto? map = response.Value?.Maps?.Find(map => map.Id == mapId);
        if (map == null)
        {
            _log.Error($"Can't fetch online map data! (MapID: {mapId})");
            UINotificationManager.inst.Create(MFormat.Localize("Workshop.NoSuchMap"), Color.White, "Default");
        }
        return map;
    }

    /// <summary>For who knows no more than its number.</summary>
    public async Task TryFetchAndOpenOnlineMap(int mapId)
    {
        MapDto? map;
        using (OverlayUI.inst.ShowBusy("OverlayText.LoadingMap"))
            map = await FetchOnlineMapData(mapId);
        if (map != null)
            TryOpenOnlineMap(map);
    }

    /// <summary>The one way to the page of a published map. What is on this device need not be downloaded again.</summary>
    public void TryOpenOnlineMap(MapDto mapDto)
    {
        if (TryGetMap(mapDto.FileId, out MapController? map))
            map.Model.PublishedData = mapDto;
        else
            map = CreateModelAndControllerForPublishedMap(mapDto);
        FlowManager.ShowMap(map);
    }

    /// <summary>To look at: it has no files, and goes with the page that shows it.</summary>
    public MapController CreateModelAndControllerForPublishedMap(IMap map)
    {
        var model = new MapModel(map.FileId) { PublishedData = map as IPublishedMap };
        MetaModel meta = model.Meta;
        (meta.CanEdit, meta.IsPublished, meta.Name, meta.FileSize, meta.OnlineId) = (false, true, map.Name, map.FileSize, model.PublishedData?.Id ?? 0);
        if (map is MapDto known)
            (meta.CreationDate, meta.Lang) = (known.CreatedAt, known.Lang);
        return CreateControllerForMap(model, GetMapsFolderPath);
    }

    /// <summary>What can be played of a published map without a download: its maker has the one that he sent, unless he has built on since. Null if there is none.</summary>
    public MapController? FindPublished(MetaModel published) => TryGetMap(published.FileId, out MapController? map) ? map
        : MapControllers.Find(own => GetDeterministicExportMapId(own.Model.FileId) == published.FileId && own.Model.Meta.LastEditDate == own.Model.Meta.PublishedEditDate);

    /// <summary>Puts a published map on this device. Null if it can't be had.</summary>
    /// <param name="progress">How many bytes have come, and of how many.</param>
    public async Task<MapController?> DownloadOnlineMap(MapDto mapDto, Action<long, long>? progress = null, CancellationToken cancellation = default)
    {
        DownloadMapResponse? response = (await Network.ApiClient!.Download(mapDto.Id)).Value;
        if (response is { SetAsOwned: true } && !mapDto.IsOwnedByCurrentPlayer)
            (mapDto.IsOwnedByCurrentPlayer, mapDto.Downloads) = (true, mapDto.Downloads + 1);
        if (response is not { Type: DownloadMapResponse.Outcome.Success, PresignedURL: { } address } || cancellation.IsCancellationRequested)
            return null;
        WebAnswer package = await Web.Send(new() { Address = address, Seconds = null, MaxBytes = MapPackage.MaxBytes, Progress = progress, Cancel = cancellation });
        if (!package.IsSuccess || cancellation.IsCancellationRequested || await TryImport(package.Bytes, mapDto.FileId) is not { } map)
            return null;
        map.Model.PublishedData = mapDto;
        (map.Model.Meta.Name, map.Model.Meta.Description) = (mapDto.Name, mapDto.Description);   // in the player's language
        await map.Meta.SaveToFile();
        return map;
    }

    /// <summary>Whoever downloads the map can play it, but not change it.</summary>
    public async Task<Response<PublishMapResponse>> PublishMap(MapController map, PublishMapArgs args)
    {
        Client client = Network.ApiClient!;   // the window may close while it is packed
        byte[]? package;
        try
        {
            MapPackResult packed = await ExportToFile(map, new() { CanEdit = false });
            package = await Files.Read(packed.FilePath) ?? throw new FileNotFoundException("There is no package.", packed.FilePath);
            _log.Info($"PublishMap file: {packed.FilePath}");
        }
        catch (Exception e)
        {
            UINotificationManager.inst.Create(MFormat.Localize("FailedToPackMap"), MAssets.Colors.TextNotificationRed, "Default");
            return Response<PublishMapResponse>.Fail($"{e}");
        }
        Response<PublishMapResponse> response = await client.Publish(package, args);
        if (response.Value is { Success: true })
        {
            map.Model.Meta.PublishedEditDate = map.Model.Meta.LastEditDate;
            await map.Meta.SaveToFile();
        }
        return response;
    }
}
