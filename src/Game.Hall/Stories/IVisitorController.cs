using System.Numerics;

namespace StoryScene;

/// <summary>Called when a movement of the row of figures has ended.</summary>
public delegate void CallAnimationEnd();

/// <summary>The figures of a story, as its chat controls them.</summary>
public interface IVisitorController
{
    /// <summary>Lets a role come in, and returns its position.</summary>
    Vector3 CreateCustomer(string pCustomerId);

    /// <summary>Does the same as <see cref="AnimMove"/>.</summary>
    void AnimCome(string pFromCustomerId, string pToCustomerId, CallAnimationEnd? pCallback);

    /// <summary>Moves the row of figures until a role is in the middle.</summary>
    /// <param name="pFromCustomerId">Is not used: the row moves from the role that it shows.</param>
    /// <param name="pTimeUsed">Is not used: every movement takes one second.</param>
    void AnimMove(string pFromCustomerId, string pToCustomerId, CallAnimationEnd? pCallback, float pTimeUsed);

    /// <summary>Lets a role leave.</summary>
    /// <param name="pCallback">Is not called, as nothing waits for that.</param>
    void AnimLeave(string pCustomerId, CallAnimationEnd? pCallback);

    /// <summary>Lets roles leave one after another. After the last one, the whole row is removed.</summary>
    void AnimLeaves(string[] pCustomerIds);

    /// <summary>Lets a role show a feeling.</summary>
    /// <param name="pEmotion">A feeling as the dialogue writes it, such as "2-1".</param>
    /// <param name="pSpeakRoleId">Is not used: all whom a line names show their feelings.</param>
    void ShowEmotion(string pCustomerId, string pEmotion, string pSpeakRoleId);

    /// <summary>Lets a role move its mouth.</summary>
    void ShowSpeak(string pCustomerId);

    /// <summary>Moves the row of figures at once.</summary>
    void Move(string pToCustomerId);

    /// <summary>Fills the places from the last to the first. To be called before the first figure comes in.</summary>
    void ReversePosition();

    /// <summary>Shows a drink on the counter, or takes it away.</summary>
    /// <param name="pGiftNo">The id of the drink; "" to take it away.</param>
    void AnimGiftShow(bool show, string pGiftNo);
}
