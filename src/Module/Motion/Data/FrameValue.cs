namespace Kelto.Module;

/// <summary>A value that a motion reaches at a frame, written as "12#30".</summary>
internal readonly record struct FrameValue(float Frame, float Value)
{
    /// <summary>Both are 0 unless the text has both.</summary>
    public static FrameValue Parse(string text) =>
        text.Split('#') is [var frame, var value, ..] ? new FrameValue(frame.ToFloat(), value.ToFloat()) : default;
}
