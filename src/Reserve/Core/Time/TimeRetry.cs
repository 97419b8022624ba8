/*
 * Adds up the seconds of a shared tick and calls the action on each tick once the wait is
 * exceeded. Start fixes the wait from the delay and the number of calls so far; Reset stops the
 * tick and clears that number.
 */
namespace Kelto.Module;

/// <summary>After a delay, calls an action every second until it is reset.</summary>
public sealed class TimeRetry<T>(int delay, Action<int, T?> action, Func<int, int, T?, float>? getNextTime = null)
{
    private Action<int, T?>? _actionFunc = action;
    /// <summary>
    /// By default each earlier call lengthens the next wait by 5 seconds: a delay of 3 after two
    /// calls gives 13.
    /// </summary>
    private Func<int, int, T?, float>? _getNextTimeFunc = getNextTime ?? ((wait, times, _) => wait + (times * 5));
    private T? _passData;
    private float _currentSecond;
    private float _maxSecond;

    /// <summary>How often it has fired.</summary>
    public int times { get; private set; }

    public void Start(T? data)
    {
        _passData = data;
        _currentSecond = 0;
        _maxSecond = _getNextTimeFunc?.Invoke(delay, times, data) ?? 0;
        Tick.AddFixedSecondsInvoke(OnFixedSecond);
    }

    public void Reset()
    {
        Tick.RemoveFixedSecondsInvoke(OnFixedSecond);
        times = 0;
    }

    public void Destroy()
    {
        Reset();
        _actionFunc = null;
        _getNextTimeFunc = null;
    }

    private void OnFixedSecond(float seconds)
    {
        _currentSecond += seconds;
        if (_currentSecond > _maxSecond)
        {
            times++;
            _actionFunc?.Invoke(times, _passData);
        }
    }
}
