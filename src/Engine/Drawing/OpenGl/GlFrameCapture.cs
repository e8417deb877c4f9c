using Silk.NET.OpenGL;
using SkiaSharp;

namespace Engine;

/// <summary>Captures scaled-down screenshots of the window without stalling the frame.</summary>
sealed class GlFrameCapture(GL gl)
{
    const int Quality = 80;

    /// <summary>The buffers for one capture, on the GPU and in main memory.</summary>
    sealed class Readback(uint buffer)
    {
        public readonly uint Buffer = buffer;
        public uint[] Pixels = [];
        public int Width;

        /// <summary>Signalled once the GPU has finished the capture.</summary>
        public nint Fence;
        public TaskCompletionSource<byte[]> Result;
    }

    /// <summary>Large captures are scaled down in two steps, because the GPU averages at most four pixels.</summary>
    readonly (uint Framebuffer, uint Pixels) _intermediate = CreateFramebuffer(gl), _result = CreateFramebuffer(gl);

    readonly Queue<Readback> _pending = [];
    readonly Stack<Readback> _freeReadbacks = new([new(gl.GenBuffer()), new(gl.GenBuffer()), new(gl.GenBuffer())]);
    (int Width, int Height) _size;

    public long Bytes => (1 + 4 + 3) * sizeof(uint) * _size.Width * _size.Height;

    /// <summary>Captures part of the window as a JPEG. Returns null if three captures are already pending, which happens on slow machines.</summary>
    public unsafe Task<byte[]>? Capture(Box area, int width, int height)
    {
        if (!_freeReadbacks.TryPop(out Readback? readback))
            return null;
        if (_size != (width, height))
            Resize(width, height);
        if (readback.Pixels.Length != width * height)
            readback.Pixels = new uint[width * height];
        uint source = 0;
        if (area.Size.X > 2 * width)
        {
            Copy(source, area, _intermediate.Framebuffer, new(default, new(2 * width, 2 * height)));
            (source, area) = (_intermediate.Framebuffer, new(default, new(2 * width, 2 * height)));
        }
        Copy(source, area, _result.Framebuffer, new(new(0, height), new(width, 0)));   // image files start with the top row
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, _result.Framebuffer);
        gl.BindBuffer(BufferTargetARB.PixelPackBuffer, readback.Buffer);
        gl.BufferData(BufferTargetARB.PixelPackBuffer, (nuint)(width * height * sizeof(uint)), null, BufferUsageARB.StreamRead);
        gl.ReadPixels(0, 0, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, null);
        gl.BindBuffer(BufferTargetARB.PixelPackBuffer, 0);
        (readback.Width, readback.Fence, readback.Result) = (width, gl.FenceSync(SyncCondition.SyncGpuCommandsComplete, SyncBehaviorFlags.None), new());
        _pending.Enqueue(readback);
        return readback.Result.Task;
    }

    /// <summary>Reads back finished captures. Must be called regularly.</summary>
    public void Collect()
    {
        while (_pending.TryPeek(out Readback? readback) && gl.ClientWaitSync(readback.Fence, 0u, 0) != GLEnum.TimeoutExpired)
            Collect(_pending.Dequeue()).Forget();
    }

    async Task Collect(Readback readback)
    {
        gl.DeleteSync(readback.Fence);
        gl.BindBuffer(BufferTargetARB.PixelPackBuffer, readback.Buffer);
        gl.GetBufferSubData<uint>(BufferTargetARB.PixelPackBuffer, 0, readback.Pixels);
        gl.BindBuffer(BufferTargetARB.PixelPackBuffer, 0);
        byte[] file = await Worker.Run(() => Encode(readback.Pixels, readback.Width));
        _freeReadbacks.Push(readback);
        readback.Result.SetResult(file);
    }

    void Resize(int width, int height)
    {
        _size = (width, height);
        Resize(_intermediate.Pixels, 2 * width, 2 * height);
        Resize(_result.Pixels, width, height);
    }

    void Resize(uint pixels, int width, int height)
    {
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, pixels);
        gl.RenderbufferStorage(RenderbufferTarget.Renderbuffer, InternalFormat.Rgba8, (uint)width, (uint)height);
    }

    void Copy(uint source, Box area, uint destination, Box destinationArea)
    {
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, source);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, destination);
        gl.BlitFramebuffer((int)area.Low.X, (int)area.Low.Y, (int)area.High.X, (int)area.High.Y, (int)destinationArea.Low.X, (int)destinationArea.Low.Y, (int)destinationArea.High.X, (int)destinationArea.High.Y,
            ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Linear);
    }

    static byte[] Encode(uint[] pixels, int width)
    {
        byte[] file = [];
        pixels.WithPixmap(width, pixmap =>
        {
            using SKData? data = pixmap.Encode(SKEncodedImageFormat.Jpeg, Quality);
            file = data!.ToArray();
        });
        return file;
    }

    static (uint Framebuffer, uint Pixels) CreateFramebuffer(GL gl)
    {
        (uint framebuffer, uint pixels) = (gl.GenFramebuffer(), gl.GenRenderbuffer());
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, pixels);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, RenderbufferTarget.Renderbuffer, pixels);
        return (framebuffer, pixels);
    }
}
