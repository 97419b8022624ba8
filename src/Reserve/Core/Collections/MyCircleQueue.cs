namespace Kelto.Module;

/// <summary>A queue in a ring that doubles when it is full.</summary>
public sealed class MyCircleQueue<T>
{
    private T[] _queue;
    private int _front;
    private int _rear;

    public MyCircleQueue(int size)
    {
        if (size < 1)
        {
            throw new IndexOutOfRangeException("传入的队列长度不能小于1。");
        }

        _queue = new T[size];
    }

    public void Push(T item)
    {
        if (GetNextRearIndex() == _front)
        {
            Grow();
        }

        _rear = GetNextRearIndex();
        _queue[_rear] = item;
    }

    public T Pop()
    {
        T item = FrontItem();
        _front = GetNextFrontIndex();
        return item;
    }

    public T FrontItem()
    {
        CheckFilled();
        return _queue[GetNextFrontIndex()];
    }

    public T RearItem()
    {
        CheckFilled();
        return _queue[_rear];
    }

    public bool IsEmpty() => _front == _rear;

    public int GetNextRearIndex() => (_rear + 1) % _queue.Length;

    public int GetNextFrontIndex() => (_front + 1) % _queue.Length;

    private void CheckFilled()
    {
        if (IsEmpty())
        {
            throw new ArgumentException("队列为空。");
        }
    }

    /// <summary>Doubles the ring; the items keep their order behind a free slot 0.</summary>
    private void Grow()
    {
        T[] larger;
        try
        {
            larger = new T[checked(_queue.Length * 2)];
        }
        catch (Exception failure) when (failure is OutOfMemoryException or OverflowException)
        {
            throw new ArgumentException("数据容量过大，超出系统内存大小。", failure);
        }

        int count = 0;
        while (!IsEmpty())
        {
            _front = GetNextFrontIndex();
            larger[++count] = _queue[_front];
        }

        (_queue, _front, _rear) = (larger, 0, count);
    }
}
