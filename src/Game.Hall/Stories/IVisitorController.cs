using System.Numerics;

namespace StoryScene;

/// <summary>Called when a movement of the row of figures has ended.</summary>
public delegate void CallAnimationEnd();

/// <summary>The figures of a story, as its chat controls them.</summary>
public interface IVisitorController
{
    /// <summary>Lets a role come in, and returns its position.</summary>
    Vector3 CreateCustomer(string pCustomerId);

    void AnimCome(string pFromCustomerId, string pToCustomerId, CallAnimationEnd? pCallback);

    /// <summary>Moves the row of figures until a role is in the middle.</summary>
    void AnimMove(string pFromCustomerId, string pToCustomerId, CallAnimationEnd? pCallback, float pTimeUsed);

    void AnimLeave(string pCustomerId, CallAnimationEnd? pCallback);

    /// <summary>Lets roles leave one after another. After the last one, the whole row is removed.</summary>
    void AnimLeaves(string[] pCustomerIds);

    void ShowEmotion(string pCustomerId, string pEmotion, string pSpeakRoleId);

    void ShowSpeak(string pCustomerId);

    /// <summary>Moves the row of figures at once.</summary>
    void Move(string pToCustomerId);

    /// <summary>Fills the places from the last to the first. To be called before the first figure comes in.</summary>
    void ReversePosition();

    void AnimGiftShow(bool show, string pGiftNo);
}
