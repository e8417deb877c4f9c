using System.Net;

namespace Engine;

/// <summary>Sends a file or bytes in parts, to detect whether the upload is still making progress.</summary>
sealed class UploadContent(Stream source) : HttpContent
{
    protected override Task SerializeToStreamAsync(Stream target, TransportContext? context) => SerializeToStreamAsync(target, context, default);

    /// <summary>Sends the data, always from the start, because a request is repeated if its connection turns out to be dead.</summary>
    protected override async Task SerializeToStreamAsync(Stream target, TransportContext? context, CancellationToken cancellation)
    {
        source.Position = 0;
        byte[] buffer = new byte[1 << 16];
        for (int count; (count = await source.ReadAsync(buffer, cancellation)) > 0; Web.OnPartSent())
            await target.WriteAsync(buffer.AsMemory(0, count), cancellation);
    }

    protected override bool TryComputeLength(out long length)
    {
        length = source.Length;
        return true;
    }

    protected override void Dispose(bool disposing)
    {
        source.Dispose();
        base.Dispose(disposing);
    }
}
