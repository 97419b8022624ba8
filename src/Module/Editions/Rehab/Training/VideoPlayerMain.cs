/*
 * Plays a film and shows the camera in two windows, one large and one small. The load button
 * starts the camera first and gives the film its address in the callback; until there is an
 * address, OnUpdate leaves the time and the progress alone. Each window reports through FullAction
 * when it changes size, and Swap then shrinks the other one and fits the camera's picture.
 * Disposal closes both systems.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A film and the device's camera beside each other; a tap swaps the large and the small window.</summary>
[CustomGComponent("VideoPlayer", "Main")]
public sealed class VideoPlayerMain : CustomGComponent
{
    [BindingPath]
    private readonly VideoPlayerContent _playContent = null!;

    [BindingPath]
    private readonly CameraPlayerContent _cameraContent = null!;

    [BindingPath]
    private readonly UiObject _load = null!;

    [BindingPath]
    private readonly UiButton _play = null!;

    [BindingPath]
    private readonly UiButton _mute = null!;

    [BindingPath]
    private readonly UiObject _close = null!;

    [BindingPath]
    private readonly UiSlider _voice = null!;

    [BindingPath]
    private readonly UiSlider _progress = null!;

    [BindingPath]
    private readonly UiObject _duration = null!;

    private DeviceCameraSystem _vc = null!;
    private VideoPlayerSystem _vp = null!;

    public override void Dispose()
    {
        if (!IsDisposed)
        {
            _vp.Close();
            _vc.Close();
        }

        base.Dispose();
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        (_vp, _vc) = (VideoPlayerSystem.Instance, DeviceCameraSystem.Instance);
        _load.OnClick.Set(() => _vc.StartCamera(() => _vp.Url = TrainDefined.SampleFilm));
        _play.OnClick.Set(_vp.PlayOrPause);
        _mute.OnClick.Set(() => _vp.Mute(!_vp.isMuting));
        _close.OnClick.Set(() =>
        {
            _play.IsSelected = false;
            _vp.Close();
        });
        _playContent.OnClick.Set(TapFilm);
        _voice.Value = _vp.Volume;
        _voice.OnChanged.Add(() => _vp.Volume = (float)_voice.Value);
        _playContent.FullAction = isFull => Swap(isFull, _cameraContent);
        _cameraContent.FullAction = isFull => Swap(isFull, _playContent);
        SetChildIndex(_playContent, 1);
        _cameraContent.SetFullState(true);
        _playContent.SetFullState(false);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (_vp.Url.Length == 0)
        {
            return;
        }

        (double start, double length) = _vp.GetTimelineRange();
        _mute.IsSelected = _vp.isMuting;
        // The position is measured from the start of the range: at time 30, a range from 10 with
        // length 40 gives 0.5. Without a known length it stays 0.
        _progress.Value = length > 0 ? Math.Clamp((_vp.Time - start) / length, 0, 1) : 0;
        _duration.Text = $"{TrainViewComponent.ClockText(_vp.Time)} / {TrainViewComponent.ClockText(length)}";
    }

    private void TapFilm()
    {
        // Only the large film pauses on a tap. The button is flipped by hand to match, since it
        // wasn't the one tapped.
        if (_playContent.IsFull)
        {
            _play.IsSelected = !_play.IsSelected;
            _vp.PlayOrPause();
        }
    }

    private void Swap(bool isFull, PlayerContent other)
    {
        // Only the window that grew acts. A report of false ends here, so shrinking the other
        // window below can't set off a swap in return.
        if (!isFull)
        {
            return;
        }

        SetChildIndex(other, 1);
        other.SetFullState(false);
        // The other window is the one now small: if it is the camera, its picture takes that
        // window's least size, otherwise the camera has become large.
        if (other == _cameraContent)
        {
            _vc.SwitchSmallTexture(new(other._DefaultMinWidth, other._DefaultMinHeight));
        }
        else
        {
            _vc.SwitchBigTexture();
        }
    }
}
