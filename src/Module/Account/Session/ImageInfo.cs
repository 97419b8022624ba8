namespace Kelto.Module;

/// <summary>A picked photo: the file on this device, and the address after an upload.</summary>
public readonly record struct ImageInfo(string url, string localUrl, string width, string height);
